namespace Tests;

public sealed class ObservableTests : StageTest
{
    [Fact]
    public void Listeners_hear_of_changes_and_of_forced_values_only()
    {
        List<int> heard = [];
        var value = new ObservableValue<int>(1);
        value.OnValueChanged.Listen(Stage, heard.Add);
        value.Value = 1;
        value.Value = 2;
        value.SetWithoutNotify(3);
        value.Value = 3;
        value.ForceSet(3);
        Assert.Equal([2, 3], heard);
        Assert.Equal(0, (ObservableValue<int>?)null);
    }

    [Fact]
    public void A_failing_listener_stops_neither_the_others_nor_the_texts()
    {
        var value = new ObservableValue<bool>();
        var label = NewLabel();
        string seen = "";
        value.OnBindText(label);
        value.OnValueChanged.Listen(Stage, _ => throw new InvalidOperationException("broken"));
        value.OnValueChanged.Listen(Stage, _ => seen = label.Text);
        value.Value = true;
        Assert.Equal(("False", "True"), (seen, label.Text));
        AssertFailed("broken");
    }

    [Fact]
    public void A_bound_text_counts_from_the_last_change_and_ends_on_the_newest()
    {
        var value = new ObservableValue<int>(100);
        var label = NewLabel();
        var gone = NewLabel();
        value.OnBindTextTween(gone);
        value.OnBindTextTween(label);
        gone.Destroy();
        value.Value = 150;
        Assert.Equal(("0", "100"), (label.Text, gone.Text));
        Pass(0.25f);
        value.Value = int.MaxValue;
        Assert.Equal("150", label.Text);
        Pass(0.6f);
        Assert.Equal($"{int.MaxValue}", label.Text);
    }

    [Fact]
    public void A_list_tells_which_elements_each_change_concerned()
    {
        List<string> told = [];
        var list = new ObservableList<char>([.. "abcd"]);
        list.OnListChanged.Listen(Stage, change => told.Add($"{string.Concat(change.List)}:{string.Concat(change.Changed)}"));
        list.RemoveRange(1, 2);
        list[0] = 'a';
        list[0] = 'x';
        list.Remmove('q');
        list.AddRange(list.ReadOnlyList);
        list.RemoveAll(letter => letter == 'd');
        Assert.ThrowsAny<ArgumentException>(() => list.RemoveRange(1, 5));
        list.ForceSetList(['z']);
        list.Clear();
        Assert.Equal(["ad:bc", "xd:x", "xd:q", "xdxd:xd", "xx:dd", "z:xx", ":z"], told);
    }

    private Label NewLabel() => Show(new Label(TextStyle.Outlined(20)));
}
