using System.Numerics;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

// Skills of pets that act again and again, and grow with what is around.

/// <summary>Every so often a buff for the hero.</summary>
public sealed class SkillAlone9000301 : SkillAloneTime
{
    protected override void OnInitData() => delaytime = GetFloat("time", 10);

    protected override void OnAttack() => GameLogic.SendBuff(GameLogic.Self, m_Entity, GetBuffID(1055), mSkillLevel, mSkillType);
}

/// <summary>Marks enemies as long as they are near.</summary>
public sealed class SkillAlone9000371() : SkillAloneTime(0.5f)
{
    private const int Mark = 1057;
    private const float Everywhere = 100;

    protected override void OnAttack()
    {
        var range = GetRange(15);
        var buff = GetBuffID(Mark);
        foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, Everywhere, false))
            if (Vector3.Distance(m_Entity.position, enemy.position) >= range)
                GameLogic.SendRemoveBuff(enemy, m_Entity, buff);
            else if (!enemy.HaveBuff(Mark))
                GameLogic.SendBuff(enemy, m_Entity, buff, 1, 0);
    }
}

/// <summary>The smell of blood: each bleeding enemy near by makes the fighter faster, and the first of them makes it grow.</summary>
public sealed class SkillAlone9000372() : SkillAloneTime(0.4f)
{
    private const int Bleeding = 1056;
    private const string Icon = "Att_AttackSpeed";

    private Action<int> faster = null!;
    private Action<bool> larger = null!;
    private int icons;

    protected override void OnInstall()
    {
        faster = Stacks(GetStr("att", "AttackSpeed% + 3"));
        larger = Switch(Grow);
        AtEnd(() => Smell(0));
        base.OnInstall();
        On(fighter => ref fighter.OnMonsterDeadAction, _ => OnAttack());
        OnNextRoom(_ => Smell(0));
    }

    protected override void OnAttack()
    {
        var count = 0;
        foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, GetRange(8), false))
            if (enemy.HaveBuff(Bleeding))
                count++;
        Smell(Math.Min(count, GetCount(5)));
    }

    private void Smell(int count)
    {
        for (; icons < count; icons++)
            GameLogic.AddUIBuffEffect(Icon);
        for (; icons > count; icons--)
            GameLogic.RemoveUIBuffEffect(Icon);
        faster(count);
        larger(count > 0);
    }

    private void Grow(int sign)
    {
        m_Entity.m_Body?.FadeScale(sign > 0 ? GetFloat("scale", 1.2f) : 1, 1);
        if (sign > 0)
            ShowEffect(GetInt("effectid", 1000948));
        else
            RemoveEffect();
    }
}

/// <summary>Each skill of the gods that the hero learns makes him stronger. A battle that is taken up again has not forgotten it.</summary>
public sealed class SkillAlone4100003 : SkillAloneBase
{
    private const string Learned = "Skill4100003_addCount";
    private const int Most = 50;
    private const float Settling = 0.3f;

    private static readonly int[] gods = [1, 2, 3, 4, 5, 6, 12, 17];

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall()
    {
        if (GameLogic.Self is not { } hero)
            return;
        var stronger = Stacks(GetStr("attackGood", "Attack% + ") + ValueHelper.ConvertToString(GetHiratio()));
        // What is learned anew at the start of a battle counts already.
        var count = Math.Min(Most, Save.Notes[Learned]);
        var since = Updater.AliveTime + Settling;
        AtEnd(() => ShowCount(0));
        stronger(count);
        After(Settling, () => ShowCount(count));
        Hold(() => hero.Event_OnLearnSkillBefore += OnLearnSkill, () => hero.Event_OnLearnSkillBefore -= OnLearnSkill);

        void OnLearnSkill(int skill)
        {
            if (Updater.AliveTime < since || count >= Most || hero.IsSkillActive(skill))
                return;
            if (!gods.Contains(LocalModelManager.Instance.Skill_skill.GetSkillType(skill)))
                return;
            count++;
            stronger(count);
            Save.Notes[Learned] = Math.Max(count, Save.Notes[Learned]);
            After(Settling, () => ShowCount(count));
        }
    }
}
