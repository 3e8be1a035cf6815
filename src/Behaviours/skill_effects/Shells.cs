/*
 * Answers blows, regrows a shell and throws stones, each from an event, a timer or a check in each
 * frame. Upgrades are mostly looked up at the moment of use, under the class names of other
 * skills, so one that is learned later counts from the next action on. The slam feeds itself:
 * those it strikes raise attackCount, and once there are enough the next blow brings the larger
 * slam and spends them. The shell is led by the charges in Data, whose reports decide when it is
 * shown, broken or due to grow.
 */
using Qel.Util;

namespace Game.Battle;

// The gifts of Granny Husk: blows are answered, shells grow again, and pebbles skip.

/// <summary>Whoever hits the fighter sets off a slam around it. After enough of them comes a larger one.</summary>
public sealed class SkillAlone1000304() : LuckyArea(When.Hitted, 1000304, 9019)
{
    private const string Larger = "SkillAlone1009588", Push = "SkillAlone1009590";
    private const int Shelter = 9020;

    /// <summary>
    /// Counts those struck by the smaller slams, not the slams: one that strikes three adds 3.
    /// </summary>
    private int attackCount;
    /// <summary>
    /// Stays at 1 until a push has measured its way, then keeps the last result.
    /// </summary>
    private float backRatio = 1;

    private int Enough => Data.GetArgs<int>(Larger, "attacknum");

    /// <summary>The skill whose icon counts the strikes; below 1 there is none.</summary>
    private int CounterSkill => Data.GetArgs<int>(Larger, "skillid");

    protected override (float Chance, float Strength) Numbers => (100, 1);

    protected override void OnInstall()
    {
        attackCount = 0;
        AtEnd(() =>
        {
            if (CounterSkill >= 1)
                m_Entity.OnEquipSkillBuffRemove?.Invoke(CounterSkill);
        });
        Publish("skillid", m_SkillData.SkillID, on: m_Entity);
        base.OnInstall();
        Tell();
    }

    /// <summary>
    /// Damage is a negative number here, so only a gain of health is left out. A hit of 0 is still
    /// answered.
    /// </summary>
    protected override bool Fits(EntityBase? target, in HitStruct hit) => hit.real_hit <= 0;

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        // Without the upgrade Enough is 0, and the first test keeps 0 >= 0 from setting off the
        // larger slam.
        if (Enough >= 1 && attackCount >= Enough)
            SlamHarder();
        else
            base.Act(target, hit);
        GameLogic.SendBuff(m_Entity, m_Entity, GetInt("defencebuffid", Shelter), 1, 0);
    }

    protected override void Prepare(BulletTriggerCtrl area)
    {
        var size = Data.GetArgs<float>(Larger, "size");
        if (size > 0)
            area.SetSize(size);
        // Only the smaller slam gets this callback; SlamHarder does not set it, so its victims do
        // not count towards the next one.
        area.SetAttackAction(OnAttackEntity);
    }

    private void SlamHarder()
    {
        var slam = Data.GetArgs<int>(Larger, "effecid");
        var area = slam == 0
            ? null
            : GameLogic.PlaceArea<BulletTriggerCtrl>(slam, m_Entity.position, m_Entity, mSkillLevel, mSkillType);
        area?.SetSize(Data.GetArgs<float>(Larger, "size"));
        area?.AddAttackBuff(GetBuffID(9019));

        // Strikes beyond the need are kept: of 7 with 5 needed, 2 remain. They are spent even when
        // there is no effect to place.
        attackCount -= Enough;
        Tell();
    }

    private void OnAttackEntity(EntityBase entity)
    {
        attackCount++;
        Tell();
        if (Data.GetArgs<int>(Push, "isLearn") == 1)
            PushAway(entity);
    }

    private void PushAway(EntityBase entity)
    {
        var away = entity.position - m_Entity.position;
        var back = Data.GetArgs<float>(Push, "backtatio");
        if (back > 0)
        {
            // The way is measured from the struck one, straight away from the fighter. With 3
            // wished for and 1.8 free, it is pushed 1.8 and not into what stands behind.
            RayCastManager.CastMinDistance(entity.position, Utils.getAngle(away), true, out var free);
            backRatio = Math.Min(back, free);
        }

        var data = new HittedData { backtatio = backRatio };
        data.SetDefaultAngle(Utils.getAngle(away));
        entity.SetHitted(data, false);
    }

    /// <summary>Shows the player how many are still missing.</summary>
    private void Tell()
    {
        if (CounterSkill >= 1)
            m_Entity.OnEquipSkillBuffUpdate?.Invoke(CounterSkill, attackCount, Enough, 0);
    }
}

/// <summary>A shell takes whole hits. Some time after it is broken, another one has grown.</summary>
public sealed class SkillAlone1000308 : SkillAloneBase
{
    private const int Shell = 10003080;

    private readonly OwnEffect shell = new();
    /// <summary>
    /// Does nothing until the install puts the real switch here, so Break can call it without a
    /// check.
    /// </summary>
    private Action<bool> glow = static _ => { };
    private bool isBroken;
    /// <summary>
    /// Seconds since the break, counted in whole ticks of the timer.
    /// </summary>
    private float waited;

    [ForScripts]
    public void ResetShieldCount() => Data.ResetShieldCount();

    protected override void OnInstall()
    {
        var count = (long)GetInt("shieldcount");
        var every = GetInt("delaytime", 5);
        glow = Switch(sign => m_Entity.m_Body?.SetShengDunHuTiMaterial(sign > 0));
        AtEnd(Break);
        // Must be in place before the charges are added below, because their first report is what
        // shows the shell.
        On<Action<long>>(fighter => ref fighter.Shield_CountAction, OnShieldCount);
        Hold(sign => Data.AddShieldCount(sign * count));
        if (every > 0)
            Every(every, () =>
            {
                if (!isBroken)
                    return;
                waited += every;
                // With a tick every 5 seconds and a wait of 12, the third tick after the break
                // brings it back. As the break falls between two ticks, that is 10 to 15 seconds.
                if (waited < GetInt("waitdelaytime"))
                    return;
                // The same charges once more: the fighter can have no more than before.
                Data.AddShieldCount(-count);
                Data.AddShieldCount(count);
            });
    }

    /// <summary>
    /// Nothing but a report above 0 ends isBroken; one below 0 changes nothing.
    /// </summary>
    private void OnShieldCount(long value)
    {
        if (value == 0)
        {
            Break();
            isBroken = true;
            waited = 0;
        }
        else if (value > 0)
        {
            isBroken = false;
            glow(true);
            // The effect arrives through a callback, and one that is already shown is not played a
            // second time.
            if (shell.Shown is null)
                m_Entity.PlayEffect(GetInt("resid", Shell), useMap: false, onLoaded: shown => shell.Shown = shown);
        }
    }

    private void Break()
    {
        glow(false);
        // With no shell to be seen there is nothing to crush, so ending the skill after a break
        // does not play the effect again.
        if (shell.Shown is null)
            return;
        shell.End();
        var crush = GetInt("effectid");
        if (crush > 0)
            m_Entity.PlayEffect(crush);
    }
}

/// <summary>The body that it raises stands up where its victim fell.</summary>
public sealed class SkillAlone1000310 : SkillAlone1035;

/// <summary>Springs hold holy water, once in each room.</summary>
public sealed class SkillAlone1000311() : OwnNumbers(("recover", 0.25f))
{
    private const string Water = "holywater";

    protected override void OnInstall()
    {
        AtEnd(() => SetEntityDataArgs(Water, false, true));
        base.OnInstall();
        Publish("att", GetStr("att", "Attack% + 5"), on: m_Entity);
        // Set now for the room the fighter is in, and again on entering each further one.
        SetEntityDataArgs(Water, true, true);
        OnNextRoom(_ => SetEntityDataArgs(Water, true, true));
    }
}

/// <summary>A pebble by itself every few seconds, or one in each direction.</summary>
public sealed class SkillAlone1000314 : SkillShots
{
    private const int Pebble = 6293, Faster = 1000318;

    private float pause, lastAttackTime;

    protected override void OnInstall()
    {
        pause = mHitTime;
        // Counts from now, so the first pebble comes after one full pause.
        lastAttackTime = Updater.AliveTime;
        // Asks for the upgrade at once, as it may have been learned before this skill; later the
        // signal does it.
        SetPeriod(Faster);
        On(fighter => ref fighter.OnSkillAction, SetPeriod);
        EachFrame(_ =>
        {
            if (Updater.AliveTime < lastAttackTime + pause)
                return;
            lastAttackTime = Updater.AliveTime;
            Attack();
        });
    }

    private void SetPeriod(int action)
    {
        if (action == Faster)
            pause = GameLogic.GetEntityDataArgs<float>("SkillAlone1000318", "time").Or(mHitTime);
    }

    private void Attack()
    {
        if (m_Entity.GetIsDead())
            return;
        var ratio = GetHiratio(1) * (1 + Math.Max(0, Data.GetArgs<float>("SkillAlone1009586", "hit_ratio")));
        // A Heading of 30 gives 30, 120, 210 and 300 with the upgrade, and only 30 without.
        var count = Data.GetArgs<int>("SkillAlone1000315", "isLearn") == 1 ? 4 : 1;
        for (var i = 0; i < count; i++)
            Shoot(Pebble, Muzzle, Heading + i * 90, ratio, bullet => bullet.SetTarget(m_Entity));
    }
}

/// <summary>A flat stone with an attack that skips from one to the next.</summary>
public sealed class SkillAlone1000316() : LuckyEffect(When.Attack)
{
    private const string Further = "SkillAlone1009584";
    private const int Stone = 6294;

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var skips = Data.GetArgs<int>(Further, "num").Or(GetInt("arrowEjectTimes", 3));
        var ratio = Strength * (1 + Math.Max(0, Data.GetArgs<float>(Further, "hit_ratio")));
        Shoot(Stone, Muzzle, Heading, ratio, bullet =>
        {
            bullet.SetTarget(m_Entity);
            // A bullet without this part keeps its target but does not skip.
            if (bullet.mBulletTransmit is not { } shot)
                return;
            shot.SetArrowEjectDistance(GetRange(15));
            shot.ArrowEject = new(skips, skips, skips);
            shot.ArrowEjectOnce = true;
            // Comes last, so that the bullet is updated with the skips and the distance already
            // set.
            bullet.UpdateBulletAttribute();
        });
    }
}
