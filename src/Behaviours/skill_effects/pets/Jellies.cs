/*
 * Two hero skills that work together through the skill event. SkillAlone9000524 checks once a
 * second whether a jelly is due, places it and raises a charge count, and a full count fires the
 * row of bullets. SkillAlone9000525 listens for jellies that report a touch, queues each pair and,
 * frame by frame, replaces one pair with a bigger jelly. It then raises an event that the first
 * skill answers by filling its count at once.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Now and then a jelly comes to help; every third one also fires a row of bullets.</summary>
public sealed class SkillAlone9000524 : SkillShots
{
    /// <summary>
    /// Charged is the first value of the event that Merge raises, so it must equal the constant of
    /// that name in SkillAlone9000525.
    /// </summary>
    private const int Splash = 3500147, Charged = 9000524;
    private const float Refresh = 3;

    private int chargedNum;

    private int Most => GetInt("chargedmaxnum", 3);

    protected override void OnInstall()
    {
        AtEnd(HideCount);
        var timeCount = Updater.AliveTime;
        Every(1, () =>
        {
            // Read anew at each check, so a createTime that appears during the battle counts from
            // the next second on.
            var period = GameLogic.GetEntityDataArgs<float>("SkillAlone9000525", "createTime") is > 0 and var sooner
                ? sooner
                : GetFloat("createtime", 10);
            if (Updater.AliveTime - timeCount < period)
                return;
            timeCount = Updater.AliveTime;
            CreatePartBody();
            Charge(chargedNum + 1);
        });
        // Two that have become one charge it at once.
        On(fighter => ref fighter.OnSkillEventAction, param =>
        {
            if (param.Length >= 2 && GetArgs<int>(param, 0) == Charged)
                Charge(Most);
        });
    }

    private void CreatePartBody()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(m_Entity, 1, out var x, out var z);
        // moreHit is in percent: with a ratio of 1 and a moreHit of 25, the jelly gets the hero's
        // base attack at 1.25.
        var attack = GameLogic.GetHeroAttackBase(GetFloat("summorattackratio", 1)
            + GameLogic.GetEntityDataArgs<float>("SkillAlone9004062", "moreHit") / 100);
        m_Entity.CreatePartBody(GetInt("charid", 1829), m_Entity.position with { X = x, Z = z },
            GetFloat("holdtime", 15), attack, mSkillLevel, static jelly => jelly.PlayEffect(Splash));
    }

    /// <summary>
    /// Takes the new total, not an addition. A merge passes Most, so with 2 of 3 charged it fires
    /// once and leaves 0, not 2.
    /// </summary>
    private void Charge(int count)
    {
        chargedNum = count;
        ShowCount(chargedNum, Most);
        if (chargedNum < Most)
            return;
        chargedNum -= Most;
        CreateBullet();
        // The full count stays in view for these seconds unless another charge redraws it; the
        // number is read only then, so charges made meanwhile are included.
        After(Refresh, () => ShowCount(chargedNum, Most));
    }

    /// <summary>Side by side: an even number around the muzzle, an odd one up to it.</summary>
    private void CreateBullet()
    {
        var count = Math.Max(1, GameLogic.GetEntityDataArgs<int>("SkillAlone9004064", "newNum"));
        var ratio = GetHiratio(1);
        var side = Utils.GetDirection(Heading + 90);
        // The index that would lie on the muzzle. For 4 bullets it is 1.5, which gives offsets of
        // -1.5, -0.5, 0.5 and 1.5.
        var first = count % 2 == 0 ? (count - 1) / 2f : (count + 1) / 2;
        for (var i = 0; i < count; i++)
            ShootPlain(GetInt("bulletid", 6300), Muzzle + side * (i - first), Heading, ratio, bullet =>
            {
                bullet.SetArgs(ratio, GetFloat("bulletdelta", 0.5f), GetInt("bulleteffectid", 3500168),
                    GetFloat("bulletrange", 6), GetFloat("bullettime", 0.15f));
                bullet.mBulletTransmit!.mHitratio = ratio;
            });
    }
}

/// <summary>Two jellies that touch become a big one.</summary>
public sealed class SkillAlone9000525() : SharedNumbers(As("firHitRatio", "firhitratio", 0.5f), ("createTime", 8f))
{
    private const int Merged = 9000525, Charged = 9000524, Splash = 3500147;

    private readonly Queue<(EntityPartBodyBase One, EntityPartBodyBase Other)> requestQueue = [];

    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnSkillEventAction, param =>
        {
            if (param.Length < 3 || GetArgs<int>(param, 0) != Merged
                || param[1] is not EntityPartBodyBase jelly || param[2] is not EntityPartBodyBase other)
                return;
            // Each of the two tells of it.
            if (jelly != other && jelly.GetCurCharID() == other.GetCurCharID()
                && !requestQueue.Contains((jelly, other)) && !requestQueue.Contains((other, jelly)))
                requestQueue.Enqueue((jelly, other));
        });
        EachFrame(_ => Merge());
        AtEnd(requestQueue.Clear);
    }

    private void Merge()
    {
        // Takes at most one pair per frame. The pair leaves the queue before the checks, so one
        // with a missing or uninitialised jelly is dropped, not tried again.
        if (!requestQueue.TryDequeue(out var pair) || !pair.One.Exists() || !pair.Other.Exists() || !pair.One.IsInit || !pair.Other.IsInit)
            return;
        // Position and attack are read before the removal, and from the first jelly alone: at a
        // ratio of 2, an attack of 100 becomes 200.
        var position = pair.One.position;
        var attack = (long)(GetFloat("summorattackratio", 2) * pair.One.m_EntityData.attribute.AttackValue.ValueCount);
        GameLogic.Release.Entity.RemovePartBody(pair.One, false);
        GameLogic.Release.Entity.RemovePartBody(pair.Other, false);
        CreatePartBody(position, attack);
        // The listener in SkillAlone9000524 wants at least two values but reads only the first.
        GameLogic.Self?.OnSkillEventAction?.Invoke([Charged, 3]);
    }

    private void CreatePartBody(Vector3 pos, long attack) => m_Entity.CreatePartBody(GetInt("charid", 1830),
        pos, GetFloat("holdtime", 15), attack, mSkillLevel, static jelly =>
        jelly.PlayEffect(Splash, onLoaded: static splash =>
        {
            if (splash is not null)
                splash.Transform.LocalScale = new(2);
        }));
}
