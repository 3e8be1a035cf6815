/*
 * Follows fights through events and keeps small counts or times per skill. SkillAlone1009617
 * counts volleys and sets a flag that makes the next hit critical. SkillAlone1021007 raises the
 * overlap limit in the shared buff table and remembers its share, to take it back at the end.
 * SkillAlone1021008 notes who burns when the buff arrives, then checks these holders each frame
 * and strikes or forgets them.
 */
using Qel.Util;

namespace Game.Battle;

// Skills that count hits, or follow those who have a buff

/// <summary>After some volleys without a critical hit, the next hit is critical.</summary>
public sealed class SkillAlone1009617 : SkillAloneBase
{
    private const int ThirdTimeLuckySkill = 1009617;

    private int volleyCount, lastVolleyIndex;

    protected override void OnInstall()
    {
        var neededCount = (int)RolledNumbers().first;
        // Clears the flag and the shown count too, so that neither outlasts the skill.
        AtEnd(() => SetVolleyCount(0, isNextCritical: false));
        On(fighter => ref fighter.OnHitTarget, (_, _, hit) =>
        {
            // A volley counts once, however many of its bullets hit.
            if (hit.bulletdata?.bullet is not { } bullet || !bullet.Exists()
                || bullet.GetCreateBulletIndex() == lastVolleyIndex || bullet.IsEject)
                return;
            // Remembered before the checks below, so the first bullet to hit decides for its
            // volley, even if it is then rejected.
            lastVolleyIndex = bullet.GetCreateBulletIndex();
            if (Data.mLastBullet?.IsSpecialBullet() != false || !IsBulletAttack(hit.bulletdata))
                return;
            // With three needed, normal hits give 1, 2 and 3, and the third sets the flag. Further
            // normal hits stay at 3 with the flag on, until a critical hit clears both. Other hit
            // types change nothing.
            if (hit.type == HitType.Crit)
                SetVolleyCount(0, isNextCritical: false);
            else if (hit.type == HitType.Normal)
                SetVolleyCount(Math.Min(volleyCount + 1, neededCount), isNextCritical: volleyCount + 1 >= neededCount);
        });
    }

    private void SetVolleyCount(int count, bool isNextCritical)
    {
        volleyCount = count;
        SetEntityDataArgs("mustCrit", isNextCritical, replace: true);
        m_Entity.ShowSkillCount(ThirdTimeLuckySkill, count);
    }
}

/// <summary>
/// More doses of fire act at once, and burn longer; the buff of fire also strikes by itself. Another skill may raise the same limit: when
/// that one goes, this one makes up for it.
/// </summary>
public sealed class SkillAlone1021007()
    : OwnNumbers(("bufftime", 8f), ("buffcount", 5), ("ratio", 50f), ("hitratio", 1f), ("effectid", 1000974), ("time", 3f))
{
    private const int MoreTinderSkill = 1004200;

    protected override void OnInstall()
    {
        base.OnInstall();
        if (LocalModelManager.Instance.Buff_alone.GetBeanById(GetBuffID(10007000)) is not { } buff)
            return;
        // The end action reads this variable when it runs, so it takes back the sum of all
        // top-ups.
        var addedCount = 0;
        AtEnd(() => buff.ModifyOverlapCount(-addedCount));
        FillUp();
        On(fighter => ref fighter.OnSkillAction, skill =>
        {
            if (skill == MoreTinderSkill)
                FillUp();
        });

        void FillUp()
        {
            // A limit of 3 with 5 wanted adds 2. If the other skill's end lowers it to 4, one more
            // is added, and 3 are taken back in the end. A limit above 5 is left alone.
            var missingCount = Math.Max(0, GetInt("buffcount", 5) - buff.OverlapCount);
            addedCount += missingCount;
            buff.ModifyOverlapCount(missingCount);
        }
    }
}

/// <summary>Burning enemies are struck from above every few seconds.</summary>
public sealed class SkillAlone1021008() : OwnNumbers(("hitratio", 0.5f), ("time", 3f), ("weaponid", 1264))
{
    /// <summary>
    /// The time of the last strike, or of catching fire for those not struck yet, so the first
    /// strike comes a full pause later.
    /// </summary>
    private readonly Dictionary<EntityBase, float> lastStrikeTimes = [];
    private readonly List<EntityBase> dueHolders = [];

    protected override void OnInstall()
    {
        base.OnInstall();
        var buff = GetBuffID(10007000);
        var pause = GetFloat("time", 3);
        On(fighter => ref fighter.OnBuffUpdate, (holder, id, isAdded) =>
        {
            if (id == buff && isAdded && !holder.IsSelf && !holder.GetIsDead())
                lastStrikeTimes.TryAdd(holder, Updater.AliveTime);
        });
        // Holders are gathered first and handled afterwards, so the dictionary isn't changed while
        // it is read. Burns is asked again because an earlier strike in the same frame may have
        // changed the answer.
        EachFrame(_ =>
        {
            foreach (var (holder, lastStrikeTime) in lastStrikeTimes)
                if (!Burns(holder) || Updater.AliveTime - lastStrikeTime >= pause)
                    dueHolders.Add(holder);
            foreach (var holder in dueHolders)
                if (Burns(holder))
                    Strike(holder);
                else
                    lastStrikeTimes.Remove(holder);
            dueHolders.Clear();
        });

        bool Burns(EntityBase holder) => holder.IsAlive() && holder.HaveBuff(buff);
    }

    private void Strike(EntityBase holder)
    {
        // Counted from the actual strike: with a pause of 3, one at 13.1 allows the next from
        // 16.1.
        lastStrikeTimes[holder] = Updater.AliveTime;
        var hitRatio = GetHiratio(0.5f);
        GameLogic.Release.Bullet.CreateBullet(GameLogic.Self, GetInt("weaponid", 1264), holder.position, angle: 0, bullet =>
        {
            if (bullet.mBulletTransmit is not { } shot)
                return;
            shot.mHitratio = hitRatio;
            shot.SetAttack(GameLogic.GetHeroBeforehit(hitRatio, checkWeapon: true));
        });
    }
}
