using Game.Battle;

namespace Screens.Battle;

/// <summary>Hides some of the things that the hero is offered, if he has the skill Sealed Envelope. At least one stays visible.</summary>
public sealed class Veils
{
    private const string SealedEnvelopeSkill = "SkillAlone9002013";

    private bool[] hidden = [];

    public bool this[int offer] => offer < hidden.Length && hidden[offer];

    /// <summary>Keeps the veils that were drawn. Only a resumed run draws new ones, since it stores the offers but not the veils.</summary>
    public void KeepOrDraw(int offerCount)
    {
        if (hidden.Length != offerCount)
            SetSkillItemMask(offerCount);
    }

    /// <summary>Draws which of the offered things are hidden.</summary>
    public void SetSkillItemMask(int offerCount)
    {
        hidden = new bool[Math.Max(0, offerCount)];
        var demandedVeils = GameLogic.Self?.m_EntityData.GetArgs<int>(SealedEnvelopeSkill, "skillCount") ?? 0;
        var veilsLeft = Math.Min(offerCount - 1, demandedVeils);
        for (var i = 0; i < offerCount; i++)
        {
            hidden[i] = veilsLeft >= 1 && GameLogic.Random(0, 100) < (float)veilsLeft / (offerCount - i) * 100;
            if (hidden[i])
                veilsLeft--;
        }
    }
}
