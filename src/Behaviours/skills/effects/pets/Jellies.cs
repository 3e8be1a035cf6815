/*
 * Calls jellies on a timer, merges those that touch, and turns both into charges for a row of
 * bullets. The two skills never call each other: SkillAlone9000524 reads its pause under the
 * other's name, and SkillAlone9000525 raises an event on the hero that fills the charges. Touches
 * also arrive as events; they are queued and merged later, in the frame update.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Calls a jelly every few seconds. With every third one the fighter also fires a row of bullets.</summary>
public sealed class SkillAlone9000524 : SkillShots
{
    private const int SplashEffect = 3500147, ChargeEvent = 9000524;
    private const float ShowDelaySeconds = 3;
    private const string JellyStackSkill = "SkillAlone9000525";
    private const string FirmJellySkill = "SkillAlone9004062";
    private const string DoubleSpoonSkill = "SkillAlone9004064";

    private int ChargeCount { get => KeptCount; set => KeptCount = value; }

    private int MaxCharges => GetInt("chargedmaxnum", 3);

    protected override void OnInstall()
    {
        ShowKeptCount(ShowCharges);
        AtEnd(HideCount);
        // Counting from the installation makes the first jelly wait for a full pause too.
        var lastTime = Updater.AliveTime;
        Every(1, () =>
        {
            // Read anew at each check, so a pause that changes while waiting counts at once.
            var pause = GameLogic.GetEntityDataArgs<float>(JellyStackSkill, "createTime").Or(GetFloat("createtime", 10));
            if (Updater.AliveTime - lastTime < pause)
                return;
            lastTime = Updater.AliveTime;
            CreatePartBody();
            SetCharges(ChargeCount + 1);
        });
        // When two jellies have become one, the row of bullets is charged at once.
        On(fighter => ref fighter.OnSkillEventAction, eventArgs =>
        {
            // Replaces the count instead of adding to it: with two of three charges this still
            // fires one row and leaves none.
            if (eventArgs.Length >= 2 && GetArgs<int>(eventArgs, 0) == ChargeEvent)
                SetCharges(MaxCharges);
        });
    }

    private void CreatePartBody()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(m_Entity, range: 1, out var x, out var z);
        // The extra is a percentage: 50 raises a ratio of 1 to 1.5.
        var attackRatio = GetFloat("summorattackratio", 1) + GameLogic.GetEntityDataArgs<float>(FirmJellySkill, "moreHit") / 100;
        m_Entity.CreatePartBody(GetInt("charid", 1829), m_Entity.position with { X = x, Z = z }, GetFloat("holdtime", 15),
            GameLogic.GetHeroAttackBase(attackRatio), mSkillLevel, static jelly => jelly.PlayEffect(SplashEffect));
    }

    private void SetCharges(int count)
    {
        ChargeCount = count;
        ShowCharges();
        if (ChargeCount < MaxCharges)
            return;
        // The full count has been shown by now and stays visible until the delayed call, which
        // shows whatever the count is then. Subtracting keeps a surplus: 4 of 3 leaves 1.
        ChargeCount -= MaxCharges;
        CreateBullet();
        After(ShowDelaySeconds, ShowCharges);
    }

    private void ShowCharges() => ShowCount(ChargeCount, MaxCharges);

    /// <summary>Fires the bullets side by side. The muzzle is the middle of the row; an odd number begins one place further out.</summary>
    private void CreateBullet()
    {
        // Without a number from the other skill there is still one bullet.
        var count = Math.Max(1, GameLogic.GetEntityDataArgs<int>(DoubleSpoonSkill, "newNum"));
        var hitRatio = GetHiratio(1);
        var side = Utils.GetDirection(Heading + 90);
        // Two bullets get the offsets -0.5 and 0.5, three get -2, -1 and 0, and a single one gets
        // -1.
        var muzzleIndex = count % 2 == 0 ? (count - 1) / 2f : (count + 1) / 2;
        for (var i = 0; i < count; i++)
            ShootAsAttack(GetInt("bulletid", 6300), Muzzle + side * (i - muzzleIndex), Heading, hitRatio, bullet =>
            {
                bullet.SetArgs(hitRatio, GetFloat("bulletdelta", 0.5f), GetInt("bulleteffectid", 3500168),
                    GetFloat("bulletrange", 6), GetFloat("bullettime", 0.15f));
                bullet.mBulletTransmit!.mHitratio = hitRatio;
            });
    }
}

/// <summary>Two jellies that touch each other become a big one.</summary>
public sealed class SkillAlone9000525() : SharedNumbers(Renamed("firHitRatio", "firhitratio", 0.5f), ("createTime", 8f))
{
    /// <summary>
    /// ChargeEvent must stay equal to the constant of the same name in SkillAlone9000524, or a
    /// merger no longer charges the bullets.
    /// </summary>
    private const int TouchEvent = 9000525, ChargeEvent = 9000524, SplashEffect = 3500147;

    private readonly Queue<(EntityPartBodyBase, EntityPartBodyBase)> touchingPairs = [];

    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnSkillEventAction, eventArgs =>
        {
            if (eventArgs.Length < 3 || GetArgs<int>(eventArgs, 0) != TouchEvent)
                return;
            if (eventArgs[1] is not EntityPartBodyBase jelly || eventArgs[2] is not EntityPartBodyBase other)
                return;
            // Both jellies report the same touch. It counts once.
            var isKnown = touchingPairs.Contains((jelly, other)) || touchingPairs.Contains((other, jelly));
            // Only jellies of the same character merge, so with the default numbers a small one
            // (1829) and a big one (1830) stay apart.
            if (!isKnown && jelly != other && jelly.GetCurCharID() == other.GetCurCharID())
                touchingPairs.Enqueue((jelly, other));
        });
        EachFrame(_ => Merge());
        AtEnd(touchingPairs.Clear);
    }

    private void Merge()
    {
        // Takes one pair per frame; the others wait their turn.
        if (!touchingPairs.TryDequeue(out var pair))
            return;
        var (jelly, other) = pair;
        // A jelly can be in several pairs. If it is gone when a later one has its turn, that pair
        // is dropped without a big jelly or a charge.
        if (!jelly.Exists() || !other.Exists() || !jelly.IsInit || !other.IsInit)
            return;
        // Position and attack are read before the jelly is removed. Both come from the first of
        // the pair alone: by default an attack of 30 becomes 60, whatever the other one had.
        var position = jelly.position;
        var attack = (long)(GetFloat("summorattackratio", 2) * jelly.m_EntityData.attribute.AttackValue.ValueCount);
        GameLogic.Release.Entity.RemovePartBody(jelly, goesToNextRoom: false);
        GameLogic.Release.Entity.RemovePartBody(other, goesToNextRoom: false);
        CreatePartBody(position, attack);
        // The listener needs at least two values but reads only the first, so the 3 does not set
        // the number of charges.
        GameLogic.Self?.OnSkillEventAction?.Invoke([ChargeEvent, 3]);
    }

    private void CreatePartBody(Vector3 position, long attack) =>
        m_Entity.CreatePartBody(GetInt("charid", 1830), position, GetFloat("holdtime", 15), attack, mSkillLevel,
            static jelly => jelly.PlayEffect(SplashEffect, onLoaded: static splash => splash?.Transform.LocalScale = new(2)));
}
