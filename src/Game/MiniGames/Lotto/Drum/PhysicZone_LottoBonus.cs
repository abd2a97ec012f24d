using Slot.Kit;

namespace Slot.MiniGames;

/// <summary>A piece of the drum's floor that throws every ball up, and away from its own middle.</summary>
internal sealed class PhysicZone_LottoBonus(Vector2 middle, float pixelsPerUnit)
{
    private const float MinHeight = 5, MaxHeight = 10, XOffSet = 2;

    public void Push(RollingBall ball, Vector2 contact)
    {
        var chance = Stage.Current.Random;
        var kick = new Vector2(float.Lerp(-XOffSet, XOffSet, chance.NextSingle()), float.Lerp(MinHeight, MaxHeight, chance.NextSingle()));
        ball.Velocity = (contact - middle) / pixelsPerUnit + kick;
    }
}
