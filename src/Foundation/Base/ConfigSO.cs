namespace Foundation;

/// <summary>Settings that are written in code, as an object initialiser.</summary>
public abstract class ConfigSO
{
    public string name { get; set; } = "";

    /// <summary>A note for whoever reads the settings; the game does not.</summary>
    public string description { get; set; } = "";

    internal ConfigSO Copy() => (ConfigSO)MemberwiseClone();
}

public abstract class VariableSO : ConfigSO
{
    public abstract void Clear();
}

public abstract class EventSO : ConfigSO
{
    public abstract void Clear();
}
