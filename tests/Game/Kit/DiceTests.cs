using Slot.Kit;
using Slot.MiniGames;

namespace Slot.Tests.Kit;

public sealed class DiceTests
{
    /// <summary>Checks the pictures on the thrown dice, as a player would, and not the numbers that the dice report.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ThousandThrows_EndFlatInTrayWithRequestedFaceUp(int dice)
    {
        var pictures = Pictures(6);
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

    [Theory]
    [InlineData(diceTypeList.D4, 4, false)]
    [InlineData(diceTypeList.D6, 8, true)]
    [InlineData(diceTypeList.D8, 6, false)]
    [InlineData(diceTypeList.D10, 12, false)]
    [InlineData(diceTypeList.D12, 20, false)]
    [InlineData(diceTypeList.D16, 10, false)]
    [InlineData(diceTypeList.D20, 12, false)]
    public void EveryDieShape_LandsOnEachRequestedFace(diceTypeList type, int corners, bool mode2D)
    {
        var pictures = Pictures((int)type);
        var die = new DeterministicDice(pictures) { mode2D = mode2D };
        var counted = mode2D ? -Vector3.UnitZ : type == diceTypeList.D4 ? -Vector3.UnitY : Vector3.UnitY;
        Assert.Equal(corners, die.Shape.Corners.Count);
        for (int wanted = 1; wanted <= pictures.Length; wanted++)
        {
            var (place, turn, _) = DiceThrow.Simulate(DiceTable.Tray, [new(die.Shape)], seed: wanted).Tracks[0][^1];
            die.Aim(wanted, turn);
            die.Place(place, turn);

            var top = die.Model.Faces.MaxBy(face => Vector3.Dot(Vector3.Transform(face.Place.Translation, die.Model.Orientation), counted));
            Assert.Same(pictures[wanted - 1], top.Sprite);
            Assert.Equal(die.Shape.RestingHeight, place.Y, tolerance: 0.02f);
            Assert.All(die.Shape.Corners.Select(corner => Vector3.Transform(corner, die.Model.Orientation)), seen =>
                Assert.Contains(die.Shape.Corners, corner => Vector3.Distance(Vector3.Transform(corner, turn), seen) < 0.01f));
        }
    }

    [Theory]
    [InlineData(diceRollingBehaviour.SetKinematic, false)]
    [InlineData(diceRollingBehaviour.CollideWithRigidbodies, true)]
    public void OtherDieInTray_IsKnockedAwayUnlessKinematic(diceRollingBehaviour behaviour, bool isMoved)
    {
        using var screen = new Headless();
        DeterministicDice die = new(Pictures(6)), other = new(Pictures(6));
        var place = new Vector3(1, 0.5f, 0);
        other.Place(place, Quaternion.Identity);
        var roller = new DeterministicDiceRoller(DiceTable.Tray, die) { OtherBodies = [other], behaviour = behaviour };
        screen.Stage.Add(roller);
        for (int wanted = 1; wanted <= 6; wanted++)
        {
            screen.Finish(roller.Roll(wanted));
            Assert.Equal(wanted, die.diceRoll);
        }
        Assert.Equal(isMoved, Vector3.Distance(place, other.Model.Position) > 0.1f);
    }

    [Fact]
    public void DieAlwaysLandsOutOfView_ShowsRequestedFaceAndLogsWarning()
    {
        using var screen = new Headless();
        var die = new DeterministicDice(Pictures(6));
        var roller = new DeterministicDiceRoller(DiceTable.Tray with { IsInView = static _ => false }, die);
        screen.Stage.Add(roller);
        screen.Finish(roller.Roll(5));
        Assert.Equal(5, die.diceRoll);
        Assert.StartsWith("WARNING: Dice 1 did not finish the simulation!", Assert.Single(screen.LoggedLines).Text);
    }

    private static Sprite[] Pictures(int count) => [.. Enumerable.Range(0, count).Select(_ => Sprite.Paint(1, 1, _ => { }))];
}
