namespace Foundation;

public record struct Vector2Int(int X, int Y)
{
    public readonly int this[int axis] => (stackalloc[] { X, Y })[axis];

    public static implicit operator Vector2(Vector2Int vector) => new(vector.X, vector.Y);
}

public record struct Vector3Int(int X, int Y, int Z)
{
    public readonly int this[int axis] => (stackalloc[] { X, Y, Z })[axis];

    public static implicit operator Vector3(Vector3Int vector) => new(vector.X, vector.Y, vector.Z);
}
