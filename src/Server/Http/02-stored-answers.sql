CREATE TABLE answers (
    id INTEGER PRIMARY KEY, player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, request_id TEXT NOT NULL,
    path TEXT NOT NULL, body_hash TEXT, answer TEXT NOT NULL,
    UNIQUE (player, request_id)
) STRICT;
CREATE INDEX answers_by_player ON answers (player);

-- A call may be under way during the update, so each player's last answer moves along. Its body is not known.
INSERT INTO answers (player, request_id, path, answer)
SELECT player, request_id,
    '/api/v1/' || game || '/game/' || CASE cause WHEN 'Spin' THEN 'spin' WHEN 'FreeSpin' THEN 'freespin' ELSE 'play-bonus-game' END, answer
FROM ledger
WHERE id IN (SELECT max(id) FROM ledger WHERE answer IS NOT NULL GROUP BY player) AND player IN (SELECT id FROM players);

ALTER TABLE ledger DROP COLUMN answer;
