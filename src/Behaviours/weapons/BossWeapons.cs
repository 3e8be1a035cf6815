using System.Numerics;

namespace Game.Battle;

// Attacks of bosses that no other weapon resembles.

/// <summary>Pairs of beams out of the hand, in any order, until each of twelve ways had one.</summary>
public class Weapon6291() : ChargeWeapon(RingGlow)
{
    private const int Pairs = 6;

    protected override void OnStartAttack()
    {
        var from = EffectParent?.Position ?? m_Entity.position;
        var order = new List<int>();
        for (var i = 0; i < 2 * Pairs; i++)
            order.Insert(GameRandom.Range(0, order.Count + 1), i);
        for (var i = 0; i < Pairs; i++)
        {
            var (one, other) = (30 * order[i], 30 * order[i + Pairs]);
            action.AddActionDelegate(() =>
            {
                GameLogic.Release.Bullet.CreateBullet(m_Entity, 6291, from, one);
                GameLogic.Release.Bullet.CreateBullet(m_Entity, 6291, from, other);
            });
            action.AddActionWait(0.5f);
        }

        action.AddActionWait(1);
    }
}

/// <summary>Four beams that sweep around its fighter; one of them may be twice as wide.</summary>
public class Weapon6295() : ChargeWeapon(RingGlow)
{
    private const int Beams = 4, FireEffect = 10008405;
    private const float Width = 3, Gap = 0.2f, Burns = 8.3f;

    protected override void OnStartAttack()
    {
        m_Entity.PlayEffect(FireEffect, onLoaded: effect => Shown.Add(effect, Beams * Gap + Burns + 1));
        var from = EffectParent?.Position ?? m_Entity.position;
        var dir = GameRandom.Range(0, 2);
        var wide = GameRandom.Range(0, 101) > 32 ? GameRandom.Range(0, Beams) : -1;
        for (var i = 0; i < Beams; i++)
        {
            var (heading, width) = (90 * i, i == wide ? 2 * Width : Width);
            action.AddActionDelegate(() => GameLogic.Release.Bullet.CreateBullet(m_Entity, BulletID, from, heading, beam =>
            {
                beam.mBulletTransmit?.SetArgs(dir, width);
                beam.OnArgs();
            }));
            if (i < Beams - 1)
                action.AddActionWait(Gap);
        }

        action.AddActionWaitDelegate(Burns, Shown.Clear);
    }
}

/// <summary>Leaps out of sight and comes down where the hero stood when it began.</summary>
public class Weapon6301 : WeaponBase
{
    private const int Warning = 1000935, TakeOff = 3500175, Landing = 3500143;
    private const float Height = 30, delayAttackTime = 0.6f, WarningSize = 5, LongestWarning = 10;

    private Vector3 StartPos, targetPos;

    protected override void OnInstall()
    {
        (targetPos, StartPos) = (GameLogic.Self?.position ?? m_Entity.position, m_Entity.position);
        // The attack lasts until it has landed.
        bAttackEndActionEnd = false;
        OnAttackStartStartAction = Leap;
        OnAttackStartEndAction = () =>
        {
            m_Entity.SetPosition(targetPos with { Y = Height });
            mSeqPool.Get().Wait(delayAttackTime).Call(Land);
        };
    }

    protected override void OnDizzyUnInstall() => m_Entity.SetPosition(StartPos);

    protected override void OnUnInstall()
    {
        if (m_Entity.position.Y > 0)
            m_Entity.SetPosition(m_Entity.position with { Y = 0 });
    }

    private void Leap()
    {
        var mark = GameLogic.PlayEffect(Warning, targetPos);
        mark?.Transform.LocalScale = new(WarningSize);
        Shown.Add(mark, LongestWarning);
        GameLogic.PlayEffect(TakeOff, m_Entity.position);
        mSeqPool.Get().Wait(0.4f).Call(() => m_Entity.SetPosition(m_Entity.position with { Y = Height }));
    }

    private void Land()
    {
        m_Entity.SetPosition(targetPos);
        Shown.Clear();
        if (GameLogic.PlayEffect(Landing, m_Entity.position)?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is { } area)
        {
            area.Init(m_Entity, 1, 0);
            area.SetCheckTeam(false);
            area.SetHitOnce(true);
            area.SetEntityBeforehit(-(m_Data?.Attack ?? 0), force: false);
            area.SetCollider(true);
            area.After(0.1f, () => area.SetCollider(false));
        }

        bAttackEndActionEnd = true;
    }
}
