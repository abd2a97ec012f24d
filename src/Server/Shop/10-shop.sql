CREATE TABLE purchases (
    order_id TEXT PRIMARY KEY,
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
    product TEXT NOT NULL,
    paid INTEGER NOT NULL
) STRICT;
CREATE INDEX purchases_of_player ON purchases (player, product);

CREATE TABLE practice_orders (
    id TEXT PRIMARY KEY,
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
    product TEXT NOT NULL,
    is_confirmed INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE INDEX practice_orders_of_player ON practice_orders (player);

CREATE TABLE instalments (player TEXT PRIMARY KEY REFERENCES players ON DELETE CASCADE, state TEXT NOT NULL) STRICT;
