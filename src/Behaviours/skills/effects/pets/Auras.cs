using System.Numerics;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

// Skills of pets that act again and again, or grow with what is around

/// <summary>Gives the hero a buff again and again.</summary>
public sealed class SkillAlone9000301 : SkillAloneTime
{
    protected override void OnInitData() => delaytime = GetFloat("time", 10);

    protected override void OnAttack() => GameLogic.SendBuff(GameLogic.Self, m_Entity, GetBuffID(1055), mSkillLevel, mSkillType);
}

/// <summary>Marks enemies as long as they are near.</summary>
public sealed class SkillAlone9000371() : SkillAloneTime(defaultTime: 0.5f)
{
    private const int MarkBuff = 1057;
    private const float RoomRange = 100;

    protected override void OnAttack()
    {
        var range = GetRange(15);
        var buff = GetBuffID(MarkBuff);
        foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, RoomRange, sameTeam: false))
            if (Vector3.Distance(m_Entity.position, enemy.position) >= range)
                GameLogic.SendRemoveBuff(enemy, m_Entity, buff);
            else if (!enemy.HaveBuff(MarkBuff))
                GameLogic.SendBuff(enemy, m_Entity, buff);
    }
}

/// <summary>The smell of blood: each bleeding enemy near by makes the fighter faster, and the first of them makes it grow.</summary>
public sealed class SkillAlone9000372() : SkillAloneTime(defaultTime: 0.4f)
{
    private const int BleedBuff = 1056;
    private const string Icon = "Att_AttackSpeed";

    private Action<int> setSpeedStacks = null!;
    private Action<bool> setLarger = null!;
    private int shownCount;

    protected override void OnInstall()
    {
        setSpeedStacks = StackAttribute(GetStr("att", "AttackSpeed% + 3"));
        setLarger = Switch(Grow);
        AtEnd(() => SetBleeding(0));
        base.OnInstall();
        On(fighter => ref fighter.OnMonsterDeadAction, _ => OnAttack());
        OnNextRoom(_ => SetBleeding(0));
    }

    protected override void OnAttack()
    {
        var count = 0;
        foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, GetRange(8), sameTeam: false))
            if (enemy.HaveBuff(BleedBuff))
                count++;
        SetBleeding(Math.Min(count, GetCount(5)));
    }

    private void SetBleeding(int count)
    {
        for (; shownCount < count; shownCount++)
            GameLogic.AddUIBuffEffect(Icon);
        for (; shownCount > count; shownCount--)
            GameLogic.RemoveUIBuffEffect(Icon);
        setSpeedStacks(count);
        setLarger(count > 0);
    }

    private void Grow(int sign)
    {
        m_Entity.m_Body?.Grow(sign, GetFloat("scale", 1.2f));
        if (sign > 0)
            ShowEffect(GetInt("effectid", 1000948));
        else
            RemoveEffect();
    }
}

/// <summary>Each skill of the gods that the hero learns makes him stronger, also in a battle that is taken up again.</summary>
public sealed class SkillAlone4100003 : SkillAloneBase
{
    private const string LearnedKey = "Skill4100003_addCount";
    private const int MaxCount = 50;
    private const float ShowDelaySeconds = 0.3f;

    private static readonly int[] gods = [1, 2, 3, 4, 5, 6, 12, 17];

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall()
    {
        if (GameLogic.Self is not { } hero)
            return;
        var setStacks = StackAttribute(GetStr("attackGood", "Attack% + ") + ValueHelper.ConvertToString(GetHiratio()));
        // Skills that the hero gets again when a battle is taken up are counted in the note already.
        var count = Math.Min(MaxCount, Save.Notes[LearnedKey]);
        var countingStart = Updater.AliveTime + ShowDelaySeconds;
        AtEnd(() => ShowCount(0));
        setStacks(count);
        After(ShowDelaySeconds, () => ShowCount(count));
        Hold(() => hero.Event_OnLearnSkillBefore += OnLearnSkill, () => hero.Event_OnLearnSkillBefore -= OnLearnSkill);

        void OnLearnSkill(int skill)
        {
            if (Updater.AliveTime < countingStart || count >= MaxCount || hero.IsSkillActive(skill))
                return;
            if (!gods.Contains(LocalModelManager.Instance.Skill_skill.GetSkillType(skill)))
                return;
            count++;
            setStacks(count);
            Save.Notes[LearnedKey] = Math.Max(count, Save.Notes[LearnedKey]);
            After(ShowDelaySeconds, () => ShowCount(count));
        }
    }
}
