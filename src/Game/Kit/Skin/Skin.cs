namespace Slot.Kit;

/// <summary>The pictures that all views share. Those of buttons, ribbons and signs are found by <see cref="Look"/> and <see cref="Sign"/>.</summary>
[Addresses("common")]
public static class Skin
{
    public const string Coin = "Common/Coin/Face", Star = "Common/Star";

    public static class Panel
    {
        public const string Window = "Common/Panel/Window", Board = "Common/Panel/Board", Tooltip = "Common/Panel/Tooltip";
        public const string Well = "Common/Panel/Well", Shelf = "Common/Panel/Shelf", Row = "Common/Panel/Row", StrongRow = "Common/Panel/StrongRow";
        public const string Field = "Common/Panel/Field", Capsule = "Common/Panel/Capsule", Veil = "Common/Panel/Veil";
    }

    public static class Switch
    {
        public const string On = "Common/Switch/On", Off = "Common/Switch/Off", KnobOn = "Common/Switch/KnobOn", KnobOff = "Common/Switch/KnobOff";
    }

    public static class Tab
    {
        public const string Chosen = "Common/Tab/Chosen", Other = "Common/Tab/Other";
    }

    public static class Dot
    {
        public const string Current = "Common/Dot/Current", Other = "Common/Dot/Other", Count = "Common/Dot/Count";
    }

    public static class Bar
    {
        public const string Track = "Common/Bar/Track", Gold = "Common/Bar/Gold", Blue = "Common/Bar/Blue", Green = "Common/Bar/Green";
    }

    public static class Ring
    {
        public const string Track = "Common/Ring/Track", Filling = "Common/Ring/Filling", Waiting = "Common/Ring/Waiting";
    }
}
