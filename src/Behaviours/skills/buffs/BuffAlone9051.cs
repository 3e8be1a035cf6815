/*
 * Bites the marked fighter once, after a delay that the hero's skill sets. OnStart starts the
 * timer for Bite and may strengthen the pet while the mark lasts. AzureDragonMarkCount is shared
 * by all marks, and this class only lowers it, when a mark ends.
 */
namespace Game.Battle;

/// <summary>The mark of the ink dragon. Some seconds later the dragon bites the fighter, and the hero's skill is told of it.</summary>
public sealed class BuffAlone9051 : BuffAloneBase
{
    private const string InkDragonSkill = "SkillAlone9000528";
    private const string DragonTamerSkill = "SkillAlone9004071";
    private const string FreshInkSkill = "SkillAlone9004070";
    private const int SoreBuff = 9052, Pet = 1040147;
    private const int BittenEvent = 1;

    public override void OnBuffCreateComplete() => m_Entity.UpdateAzureDragonMarkEffect();

    protected override void OnStart()
    {
        AtEnd(static () => GameLogic.AzureDragonMarkCount = Math.Max(0, GameLogic.AzureDragonMarkCount - 1));
        var waitSeconds = GetHeroValue(InkDragonSkill, "attackWaitTime");
        if (waitSeconds > 0)
            After(waitSeconds, Bite);
        if (GetHeroValue(DragonTamerSkill, "moreHit") is > 0 and var extraAttack && GameLogic.Self?.m_EntityData.GetBaby(Pet) is { } pet)
        {
            // The text is built once, so exactly what was added is taken off again, even if the
            // skill's value changes meanwhile. A value of 15 gives "Attack% + 15".
            var attribute = $"Attack% + {ValueHelper.ConvertToString(extraAttack)}";
            Hold(sign => GameLogic.ModifyAttributes(pet, attribute, sign < 0, force: true));
        }
    }

    protected override void OnRemove() => m_Entity.UpdateAzureDragonMarkEffect();

    private void Bite()
    {
        m_Entity.PlayEffect((int)GetHeroValue(InkDragonSkill, "azureDragonAttackEffect"), onLoaded: static dragon =>
        {
            if (dragon is not null)
                dragon.Transform.LocalEulerAngles = new(0, GameRandom.Range(0, 360), 0);
        });
        // A ratio of 0 skips only the blast and the damage; the sore buff and the event still
        // follow.
        var hitRatio = GetHeroValue(InkDragonSkill, "attackDamagePecent");
        if (hitRatio > 0)
        {
            m_Entity.PlayEffect((int)GetHeroValue(InkDragonSkill, "azureDragonAttackExplodeEffect"));
            // The two skills count differently: a ratio of 1.5 and 20 per cent more make 1.7 times
            // the hero's base attack.
            var damage = GameLogic.GetHeroAttackBase(hitRatio + Math.Max(0, GetHeroValue(FreshInkSkill, "moreHit") / 100));
            GameLogic.SendHit_Skill(m_Entity, GameLogic.Self, -damage, m_Entity.m_Data?.HittedEffectID ?? 0, skillType: 0);
        }

        GameLogic.SendBuff(m_Entity, GameLogic.Self, SoreBuff);
        GameLogic.SendComponentEvent(GameLogic.Self, BittenEvent, m_Entity);
    }
}
