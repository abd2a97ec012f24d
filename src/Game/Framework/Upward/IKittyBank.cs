namespace Slot.Core;

/// <summary>The piggy bank, whose new state comes with every spin.</summary>
public interface IKittyBank
{
    void SetData(KittyBank kittyBank);
}
