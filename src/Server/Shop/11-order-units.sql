ALTER TABLE practice_orders ADD COLUMN unit INTEGER;
