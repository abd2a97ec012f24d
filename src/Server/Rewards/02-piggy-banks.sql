CREATE TABLE piggy_banks (player TEXT PRIMARY KEY REFERENCES players ON DELETE CASCADE, coins INTEGER NOT NULL) STRICT, WITHOUT ROWID;
INSERT INTO piggy_banks (player, coins) SELECT id, piggy_bank FROM players;
ALTER TABLE players DROP COLUMN piggy_bank;
