namespace Engine;

/// <summary>A path of straight lines through places. Its progress, from 0 to 1, goes by length, so that a movement has an even speed.</summary>
internal sealed class Route(Vector2[] places)
{
    private readonly float length = places.Zip(places.Skip(1), Vector2.Distance).Sum();

    public Vector2 At(float progress)
    {
        float left = progress * length;
        for (int i = 1; progress < 1 && i < places.Length; i++)
        {
            float leg = Vector2.Distance(places[i - 1], places[i]);
            if (leg > 0 && left < leg)
                return Vector2.Lerp(places[i - 1], places[i], left / leg);
            left -= leg;
        }
        return places[^1];
    }
}
