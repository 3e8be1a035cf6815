/*
 * Four skills built on the fighter's events. One answers sawtooth hits by placing damaging areas
 * on the floor, with numbers that other skills can raise. Another answers blows with two buffs, a
 * third runs a timed attack bonus from room to room, and the last only supplies chance and
 * arguments to its base class. Handlers are registered in OnInstall and read most numbers when
 * they run, so later changes to the skill data count.
 */
using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Some hits leave a saw blade on the floor.</summary>
public sealed class SkillAlone1000601 : SkillAloneBase
{
    private const string DoubleSawSkill = "SkillAlone1009605";
    private const string SawdustSkill = "SkillAlone1009622";
    private const int SawTeethSkill = 1000609;

    private float readyAt;

    protected override void OnInstall()
    {
        Hold(Data.Modify_Sawtooth);
        On(fighter => ref fighter.OnSawtooth, OnSawtooth);
    }

    private void OnSawtooth(EntityBase target)
    {
        var bladeChance = GetFloat("ratio", 1);
        // A failed roll leaves readyAt alone, so the next hit may try at once.
        if (!target.Exists() || Updater.AliveTime < readyAt || GetRatioFloat(0, 1) >= bladeChance)
            return;
        // The rarer the blade, the longer the wait: a chance of 0.3 gives 0.7 seconds, a chance of
        // 1 none.
        readyAt = Updater.AliveTime + Math.Max(0, 1 - bladeChance);
        GameLogic.Release.MapCreatorCtrl.RandomItem(target, GetInt("dis", 1), out float x, out float z);
        PlaceBlade(new(x, 0, z));
        if (!GetRatioIntResult(GameLogic.GetEntityDataArgs<int>(DoubleSawSkill, "ratio")))
            return;
        // The second blade is offset from the first one's spot, not from the target.
        var offset = Utils.GetDirection(GetRatioInt(0, 360)) * GameLogic.GetEntityDataArgs<float>(DoubleSawSkill, "range");
        PlaceBlade(new Vector3(x, 0, z) + offset);
    }

    private void PlaceBlade(Vector3 position)
    {
        var rowRatio = GetHiratio(1);
        // A ratio of 0 counts as 1, so the blade still does damage.
        var hitRatio = rowRatio == 0 ? 1 : rowRatio;
        var bonusRatio = m_Entity.TryGetEffect<SkillAlone1000609>(SawTeethSkill)?.HitRatio ?? 0;
        var size = Data.GetBigSawtooth().Or(GetFloat("size", 1));
        var extraSeconds = Math.Max(0, GameLogic.GetEntityDataArgs<float>(SawdustSkill, "time"));
        // Extra time is added to whichever base time applies; with the default 4 and 2 extra, the
        // blade lasts 6 seconds.
        var seconds = Data.GetMoreSawtooth().Or(GetFloat("time", 4)) + extraSeconds;
        GameLogic.PlaceArea<SawtoothHit>(GetInt("effectid"), position, m_Entity,
            mSkillLevel, mSkillType, hitRatio, size, seconds, bonusRatio, GetFloat("delta", 0.25f));
    }
}

/// <summary>Each hit on the fighter gives it a buff and a debuff.</summary>
public sealed class SkillAlone1000603 : SkillAloneBase
{
    protected override void OnInstall() => On(fighter => ref fighter.OnHitted, (attacker, _, _) =>
    {
        if (!attacker.IsAlive() || attacker == m_Entity || GetBuffID() is 0)
            return;
        GameLogic.SendBuff(m_Entity, GetBuffID(), mSkillLevel, GetInt("skilltype", 4));
        // The debuff also goes to the fighter, not to the attacker.
        GameLogic.SendBuff(m_Entity, GetInt("debuffid"), mSkillLevel);
    });
}

/// <summary>The fighter is much stronger for the first seconds of each room.</summary>
public sealed class SkillAlone1000612() : SkillAloneAttributes("Attack% + 200")
{
    private const int GlowEffect = 1000926;

    private Sequence? bonusEnd;

    protected override void OnInstall()
    {
        AtEnd(Stop);
        OnNextRoom(_ =>
        {
            // Ends a bonus still running from the room before, so that it doesn't add up and its
            // old timer can't cut the new one short.
            Stop();
            AddAttributes(force: true);
            ShowLastingEffect(GetInt("effectid", GlowEffect));
            GameLogic.AppendTextChange(LanguageManager.Instance.GetSkillName(m_SkillData.SkillID),
                GameLogic.GetSkillColor(mSkillType), HitType.SkillTips, interval: 1);
            bonusEnd = After(GetFloat("time", 5), Stop);
        });
    }

    private void Stop()
    {
        bonusEnd?.Kill();
        RemoveAttributes(force: true);
        RemoveEffect();
    }
}

/// <summary>Some attacks give the fighter a buff that leaves areas around it.</summary>
public sealed class SkillAlone1000613() : LuckyBuff(When.Attack, buff: 1060, pause: 15, onSelf: true)
{
    private const int AreaEffect = 1000922;

    protected override float[] BuffArgs => [GetInt("effectid", AreaEffect), GetInt("count", 3), GetFloat("time", 1), GetHiratio(1)];

    protected override void OnInitData()
    {
        base.OnInitData();
        // The argument is a fraction but Chance is a percentage: 0.2 becomes 20.
        Chance = GetFloat("ratio", 0.2f) * 100;
    }
}
