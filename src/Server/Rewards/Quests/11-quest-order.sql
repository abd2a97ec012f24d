-- The quests have changed. What was counted towards an old one would complete another.
UPDATE daily_quests SET state = json_set(state, '$.normal.progress', 0, '$.big.progress', 0);
