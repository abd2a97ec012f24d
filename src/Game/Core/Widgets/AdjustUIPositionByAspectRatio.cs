namespace Slot.Core;

/// <summary>A place for windows wider than <paramref name="minAspect"/>. What it does not give stays as it is.</summary>
public sealed record AdjustInfo(string hintName, float minAspect, float? x = null, float? y = null);

/// <summary>Puts its node at the place that suits the window's shape.</summary>
public sealed class AdjustUIPositionByAspectRatio(params AdjustInfo[] adjustInfos) : AspectFollower
{
    public static AdjustInfo TallPhone { get; } = new(nameof(TallPhone), 2);

    public static AdjustInfo NormalPhone { get; } = new(nameof(NormalPhone), 1.7f);

    public static AdjustInfo Tablet { get; } = new(nameof(Tablet), 1.3f);

    private Vector2? home;

    protected override void OnAspectChanged()
    {
        var place = home ??= Node.Position;
        var info = Pick(adjustInfos, it => it.minAspect);
        Node.Position = new(info?.x ?? place.X, info?.y ?? place.Y);
    }
}
