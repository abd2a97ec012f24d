using Slot.Kit;
using Slot.MiniGames;

namespace Tests.Kit;

public sealed class DiceTests
{
    /// <summary>Looks at the pictures of the model, as a player would, and not at what the die says of itself.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AThousandThrowsEndFlatInTheTrayWithTheWantedPictureOnTop(int dice)
    {
        Sprite[] pictures = [.. Enumerable.Range(0, 6).Select(_ => Sprite.Paint(1, 1, _ => { }))];
        var die = new DeterministicDice(pictures);
        for (int seed = 0; seed < 1000; seed++)
        {
            var recording = DiceThrow.Simulate(DiceTable.Tray, dice, seed);
            Assert.InRange(recording.LastStep * DiceThrow.SimulationStep, 0.7f, 5);
            foreach (var (index, track) in recording.Tracks.Index())
            {
                var (place, turn, _) = track[^1];
                int wanted = 1 + (seed + index) % 6;
                die.Aim(wanted, turn);
                die.Place(place, turn);

                var top = die.Model.Faces.Single(face => Vector3.Transform(face.Place.Translation, die.Model.Orientation).Y > 0.499f);
                Assert.Same(pictures[wanted - 1], top.Sprite);
                Assert.True(new Vector2(place.X / 3.9f, place.Z / 2.3f).Length() < 1 && place.Y < 0.52f, $"Throw {seed} has ended at {place}");
            }
        }
    }
}
