namespace Game.Battle;

/// <summary>Short texts over a fighter.</summary>
public abstract partial class EntityBase
{
    internal static readonly Color defaultTextColour = new(1, 0.92156863f, 0.015686275f);

    /// <summary>The numbers over the fighter that may still grow: of each kind of wound, and of healing.</summary>
    internal List<HPChanger> GrowingNumbers { get; } = [];

    public void ShowTipsByHpChnager(string tip) => ShowTipsByHpChnager(tip, defaultTextColour);

    /// <summary>A text that rises like the number of a hit.</summary>
    public void ShowTipsByHpChnager(string tip, Color color) =>
        GameLogic.CreateHPChanger(this, this, new() { type = HitType.Text, Text = tip, DefaultColor = color });

    /// <summary>Shows no text for the next change of the fighter's full health.</summary>
    public void SetNotShowHPMaxChangeTipOnce() => m_HPSlider?.SetNotShowHPMaxChangeTipOnce();
}
