namespace Slot.Core;

/// <summary>A value that raises an event when it changes, and then updates the texts that are bound to it.</summary>
public sealed class ObservableValue<T>(T initValue)
{
    private const float CountSeconds = 0.5f;

    private readonly List<TextBinding> bindings = [];
    private T current = initValue;

    /// <summary>Where bound texts start counting at the next change: the value last set through <see cref="Value"/>, or else T's default.</summary>
    private T oldValue = default!;

    public ObservableValue() : this(default!) { }

    /// <summary>Raised with the new value when it changes.</summary>
    public Signal<T> OnValueChanged { get; } = new();

    /// <summary>The current value. Setting an equal value does nothing, but setting null always counts as a change.</summary>
    public T Value
    {
        get => current;
        set
        {
            if (current is not null && EqualityComparer<T>.Default.Equals(current, value))
                return;
            ForceSet(value);
            RefreshTexts();
            oldValue = current;
        }
    }

    private string Text => current?.ToString() ?? "";

    public static implicit operator T(ObservableValue<T>? observable) => observable == null ? default! : observable.current;

    public void SetWithoutNotify(T value) => current = value;

    /// <summary>Sets the value and raises <see cref="OnValueChanged"/>, even for an equal value. Bound texts are not updated.</summary>
    public void ForceSet(T value) => OnValueChanged.Raise(current = value);

    /// <summary>Binds a text to the value: it shows the value now, and again after each change.</summary>
    public void OnBindText(Writing text) => Bind(new(text, Counts: false));

    /// <summary>Shows the value in a text, and counts to each new int, float or <see cref="LargeNumber"/>. Other types are never updated.</summary>
    public void OnBindTextTween(Writing text) => Bind(new(text, Counts: true));

    private void Bind(TextBinding binding)
    {
        bindings.Add(binding);
        binding.Text.Text = Text;
    }

    private void RefreshTexts()
    {
        bindings.RemoveAll(static binding => !binding.Text.Exists);
        foreach (var binding in bindings)
        {
            if (!binding.Counts)
                binding.Text.Text = Text;
            else if (current is int or float or LargeNumber)
                StartCount(binding);
        }
    }

    private void StartCount(TextBinding binding) =>
        binding.Text.Restart(ref binding.Counting, () => Count(binding.Text, binding.Text.GameSeconds(CountSeconds)));

    private Flow Count(IText text, Duration time) => (oldValue, current) switch
    {
        (int from, int to) => time.Animate(t => Show(text, (int)Math.Round(double.Lerp(from, to, t)))),
        (float from, float to) => time.Animate(t => Show(text, float.Lerp(from, to, t))),
        (LargeNumber from, LargeNumber to) => text.Count(from, to, time, AmountFormat.Plain),
        _ => throw new InvalidOperationException($"Cannot count up a value of type {typeof(T).Name}"),
    };

    private static void Show<TNumber>(IText text, TNumber number) where TNumber : ISpanFormattable
    {
        Span<char> buffer = stackalloc char[32];
        number.TryFormat(buffer, out int length, default, null);
        text.SetText(buffer[..length]);
    }

    private sealed record TextBinding(Writing Text, bool Counts)
    {
        public Flow? Counting;
    }
}
