/*
 * Checks values and lists that tell listeners and bound labels about changes. Setting a value
 * notifies listeners during the assignment, so most results can be read straight away; only labels
 * that count towards the new value need Advance. Listeners are tied to the stage, and bound labels
 * to their own life.
 */
namespace Slot.Tests.Common;

public sealed class ObservableTests : StageTest
{
    [Fact]
    public void Listener_IsNotifiedOnlyOfChangesAndForcedValues()
    {
        List<int> received = [];
        var value = new ObservableValue<int>(1);
        value.OnValueChanged.Listen(Stage, received.Add);
        value.Value = 1;
        value.Value = 2;
        // The silent change makes the next assignment of 3 equal to the current value, so only
        // ForceSet reports it.
        value.SetWithoutNotify(3);
        value.Value = 3;
        value.ForceSet(3);
        Assert.Equal([2, 3], received);
        // A missing observable converts to the default of its type.
        Assert.Equal(0, (ObservableValue<int>?)null);
    }

    [Fact]
    public void ThrowingListener_DoesNotStopOthersOrBoundTexts()
    {
        var value = new ObservableValue<bool>();
        var label = NewLabel();
        string seen = "";
        value.OnBindText(label);
        value.OnValueChanged.Listen(Stage, _ => throw new InvalidOperationException("broken"));
        value.OnValueChanged.Listen(Stage, _ => seen = label.Text);
        value.Value = true;
        // The last listener still saw the old text, so bound labels are updated after the
        // listeners, even though this one was bound first.
        Assert.Equal(("False", "True"), (seen, label.Text));
        AssertSingleFailure("broken");
    }

    [Fact]
    public void BoundText_CountsFromZeroAndLaterFromPreviousValue()
    {
        var value = new ObservableValue<int>(100);
        var label = NewLabel();
        var destroyed = NewLabel();
        value.OnBindTextTween(destroyed);
        value.OnBindTextTween(label);
        destroyed.Destroy();
        value.Value = 150;
        // The first change starts the count at zero. The destroyed label keeps the text it had.
        Assert.Equal(("0", "100"), (label.Text, destroyed.Text));
        Advance(0.25f);
        value.Value = int.MaxValue;
        Assert.Equal("150", label.Text);
        Advance(0.6f);
        Assert.Equal($"{int.MaxValue}", label.Text);
    }

    [Fact]
    public void ListChange_ReportsAffectedElements()
    {
        List<string> changes = [];
        var list = new ObservableList<char>([.. "abcd"]);
        list.OnListChanged.Listen(Stage, change => changes.Add($"{string.Concat(change.List)}:{string.Concat(change.Changed)}"));
        list.RemoveRange(1, 2);
        list[0] = 'a';
        // Writing the same letter is not reported, writing another is.
        list[0] = 'x';
        // Removing an absent element leaves the list alone but is still reported.
        list.Remmove('q');
        // The list is added to itself, giving xdxd, so the source must not grow while it is read.
        list.AddRange(list.ReadOnlyList);
        list.RemoveAll(letter => letter == 'd');
        Assert.ThrowsAny<ArgumentException>(() => list.RemoveRange(1, 5));
        // Replacing the list reports the old elements as changed, not the new ones.
        list.ForceSetList(['z']);
        list.Clear();
        Assert.Equal(["ad:bc", "xd:x", "xd:q", "xdxd:xd", "xx:dd", "z:xx", ":z"], changes);
    }

    private Label NewLabel() => Show(new Label(TextStyle.Outlined(20)));
}
