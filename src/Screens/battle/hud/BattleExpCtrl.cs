using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows the hero's level in this battle, and how far he is to the next one.</summary>
public sealed partial class BattleExpCtrl : Component
{
    [View] private Label Text_Level = null!;
    [View] private RectTransform Ani_Exp = null!, Exp_FG = null!, Exp_BG = null!, Exp_Add = null!, Exp_Add1 = null!;

    private float expWidth, expBGWidth;

    /// <summary>How much of the current level is done, from 0 to 1.</summary>
    [ForScripts]
    public float progress
    {
        set => SetWidth(Exp_FG, expWidth * value);
    }

    [ForScripts]
    public void SetLevel(int level)
    {
        var title = Text("Lv.");
        var unit = Text("Level");
        // Only "Lv." stands before the number; the units of other languages follow it.
        var number = unit == "Lv." ? unit + level : level + unit;
        var isLast = GameLogic.Self?.m_EntityData?.MaxLevel == level;
        Text_Level.Text = title + (isLast ? Text("MAX") : "\n" + number);
    }

    protected override void Awake()
    {
        expWidth = Exp_FG.Size.X;
        expBGWidth = Exp_BG.Size.X;
    }

    private static void SetWidth(RectTransform bar, float width) => bar.Size = bar.Size with { X = width };
}
