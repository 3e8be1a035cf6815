using Game.Battle;

namespace Screens.Battle;

/// <summary>A skill of the hero hides some of what he is offered, but never all. What is hidden stays so until the next draw.</summary>
public sealed class Veils
{
    private bool[] hidden = [];

    public bool this[int offer] => offer < hidden.Length && hidden[offer];

    /// <summary>Draws the veils anew where the offer is still known and they are not, as after a pause of the run.</summary>
    public void Keep(int offered)
    {
        if (hidden.Length != offered)
            SetSkillItemMask(offered);
    }

    public void SetSkillItemMask(int offered)
    {
        hidden = new bool[Math.Max(0, offered)];
        var left = Math.Min(offered - 1, GameLogic.Self?.m_EntityData.GetArgs<int>("SkillAlone9002013", "skillCount") ?? 0);
        for (var i = 0; i < offered; i++)
        {
            hidden[i] = left >= 1 && GameLogic.Random(0, 100) < (float)left / (offered - i) * 100;
            left -= hidden[i] ? 1 : 0;
        }
    }
}
