using Game.Battle;

namespace Screens.Battle;

/// <summary>Hides some of the things that the hero is offered, if he has the skill Sealed Envelope. At least one stays visible.</summary>
public sealed class Veils
{
    private const string SealedEnvelopeSkill = "SkillAlone9002013";

    private int hiddenOffers; // a bit for each

    public bool this[int offer] => (hiddenOffers >> offer & 1) == 1;

    /// <summary>Draws which of the offered things are hidden. They stay so in this room, also when the game is closed in between.</summary>
    public void SetSkillItemMask(int offerCount) =>
        hiddenOffers = Save.RoomChance.DrawOnce($"Veils{offerCount}_", () => Draw(offerCount));

    private static int Draw(int offerCount)
    {
        var hidden = 0;
        var demandedVeils = GameLogic.Self?.m_EntityData.GetArgs<int>(SealedEnvelopeSkill, "skillCount") ?? 0;
        var veilsLeft = Math.Min(offerCount - 1, demandedVeils);
        for (var i = 0; i < offerCount; i++)
        {
            if (veilsLeft < 1 || GameLogic.Random(0, 100) >= (float)veilsLeft / (offerCount - i) * 100)
                continue;
            hidden |= 1 << i;
            veilsLeft--;
        }

        return hidden;
    }
}
