CREATE TABLE unreadable_machine_states (
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, game TEXT NOT NULL, state TEXT NOT NULL, played INTEGER NOT NULL
) STRICT;
