namespace Libs.NExtensions.NTools.NHelpers;

/// <summary>A tile map is a dictionary from cells to tiles.</summary>
public static class NTilemapExtension
{
    /// <summary>The cells at z 0 that have a tile, column by column.</summary>
    public static List<Vector3> GetAllPositionTileInTilemap<TTile>(this IReadOnlyDictionary<Vector3Int, TTile> tilemap) =>
        [.. from cell in tilemap.Keys where cell.Z == 0 orderby cell.X, cell.Y select cell];

    /// <summary>The first of several that are equally far. There must be a point.</summary>
    public static Vector3 GetPointFarthest(Vector3 referencePos, IReadOnlyList<Vector3> points) =>
        points.Aggregate(points[0], (best, point) => Vector3.Distance(referencePos, point) > Vector3.Distance(referencePos, best) ? point : best);
}
