using Game.Battle;

namespace Screens.Battle;

/// <summary>
/// Veils over some of the things that are offered to the hero, for a skill
/// of his that hides them. One is always left open.
/// </summary>
public sealed class Veils
{
    private bool[] hidden = [];

    public bool this[int offer] => offer < hidden.Length && hidden[offer];

    /// <summary>Keeps the veils that were drawn. Only a resumed run, which stores the offer but not the veils, draws new ones.</summary>
    public void KeepOrDraw(int offerCount)
    {
        if (hidden.Length != offerCount)
            SetSkillItemMask(offerCount);
    }

    /// <summary>Draws which of the offered things are hidden.</summary>
    public void SetSkillItemMask(int offerCount)
    {
        hidden = new bool[Math.Max(0, offerCount)];
        var toHide = Math.Min(offerCount - 1, GameLogic.Self?.m_EntityData.GetArgs<int>("SkillAlone9002013", "skillCount") ?? 0);
        for (var i = 0; i < offerCount; i++)
        {
            hidden[i] = toHide >= 1 && GameLogic.Random(0, 100) < (float)toHide / (offerCount - i) * 100;
            if (hidden[i])
                toHide--;
        }
    }
}
