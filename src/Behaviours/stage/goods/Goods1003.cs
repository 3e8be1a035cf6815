/*
 * Times a fire vent with two counters fed by Updater.delta: one starts a fire every four seconds,
 * the other ends it two seconds later. The hit area is moved along Z rather than disabled, and
 * ChildTriggerEnter hurts the hero when that area comes to touch him. OnDeInit ends a running
 * fire, so that the area and the burning counter start afresh.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>A vent in the floor that spits fire, two seconds out of four.</summary>
public sealed class Goods1003 : GoodsBase
{
    private const float CycleSeconds = 4, FireSeconds = 2;
    private const int FireEffect = 10007016;

    /// <summary>How far the area is moved away while there is no fire. When it comes back, it touches the hero on the vent anew.</summary>
    private const float HiddenDistance = 10000;

    private float secondsSinceFire;
    private float burningSeconds;
    private bool isBurning;
    private int damage;
    private bool isInit;

    public void BoxShow(bool show)
    {
        if (m_Box is not null)
            m_Box.Center = m_Box.Center with { Z = show ? 0 : HiddenDistance };
    }

    /// <summary>
    /// If the effect arrives when isInit is already false, it goes straight to the cache, as no
    /// vent is left to burn.
    /// </summary>
    public void CreateEffect() => GameLogic.PlayEffect(FireEffect, Transform.Position, effectGo: null, playSound: true, effect =>
    {
        if (!isInit && effect is not null)
            GameLogic.EffectCache(effect);
    });

    public override void OnAwake()
    {
        damage = GetInputParamInt("damagevalue", 0);
        secondsSinceFire = 0;
    }

    public override void UpdateProcess(float interpolation)
    {
        secondsSinceFire += Updater.delta;
        if (secondsSinceFire >= CycleSeconds)
        {
            // Subtracting keeps the surplus, so the rhythm does not drift: 4.02 seconds leave 0.02
            // for the next cycle.
            secondsSinceFire -= CycleSeconds;
            isBurning = true;
            CreateEffect();
            BoxShow(true);
        }

        if (!isBurning)
            return;
        burningSeconds += Updater.delta;
        if (burningSeconds >= FireSeconds)
            EndFire();
    }

    protected override void Init()
    {
        isInit = true;
        BoxShow(false);
    }

    protected override void OnDeInit()
    {
        isInit = false;
        if (isBurning)
            EndFire();
        base.OnDeInit();
    }

    protected override void ChildTriggerEnter(SceneObject other)
    {
        if (IsHero(other))
            Traps.HitHero(damage, EElementType.eFire);
    }

    private void EndFire()
    {
        burningSeconds = 0;
        isBurning = false;
        BoxShow(false);
    }
}
