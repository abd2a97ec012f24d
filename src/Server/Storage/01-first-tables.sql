CREATE TABLE players (
    id TEXT PRIMARY KEY, name TEXT NOT NULL, kind TEXT NOT NULL, email TEXT NOT NULL, created INTEGER NOT NULL,
    coins TEXT NOT NULL, highest_coins TEXT NOT NULL, level INTEGER NOT NULL, experience INTEGER NOT NULL, piggy_bank INTEGER NOT NULL
) STRICT, WITHOUT ROWID;

CREATE TABLE identities (
    kind TEXT NOT NULL, subject TEXT NOT NULL, player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, password_hash TEXT,
    PRIMARY KEY (kind, subject)
) STRICT, WITHOUT ROWID;
CREATE INDEX identities_by_player ON identities (player);

CREATE TABLE sessions (
    player TEXT PRIMARY KEY REFERENCES players ON DELETE CASCADE, id TEXT NOT NULL, newest_token TEXT NOT NULL, spent_token TEXT NOT NULL
) STRICT, WITHOUT ROWID;

CREATE TABLE machine_states (
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, game TEXT NOT NULL, state TEXT NOT NULL, played INTEGER NOT NULL,
    PRIMARY KEY (player, game)
) STRICT, WITHOUT ROWID;

CREATE TABLE ledger (
    id INTEGER PRIMARY KEY, player TEXT NOT NULL, time INTEGER NOT NULL, cause TEXT NOT NULL, request_id TEXT,
    game TEXT, model_version INTEGER, bet INTEGER, draws TEXT,
    stake TEXT NOT NULL, win TEXT NOT NULL, reward TEXT NOT NULL, balance TEXT NOT NULL, answer TEXT,
    UNIQUE (player, request_id)
) STRICT;
CREATE TRIGGER ledger_keeps_its_words BEFORE UPDATE ON ledger BEGIN SELECT RAISE(ABORT, 'The ledger is append-only'); END;
CREATE TRIGGER ledger_keeps_its_rows BEFORE DELETE ON ledger BEGIN SELECT RAISE(ABORT, 'The ledger is append-only'); END;
