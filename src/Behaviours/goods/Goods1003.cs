/*
 * Runs a four-second cycle on the game's own clock. UpdateProcess counts up to delaytime, then
 * plays the fire and moves the trigger box into place; a second counter runs from there until
 * EndFire moves it away again. ChildTriggerEnter does the damage, so it depends on where BoxShow
 * has put the box.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>A vent in the floor that spits fire, two seconds out of four.</summary>
public sealed class Goods1003 : GoodsBase
{
    private const float delaytime = 4, firetime = 2;
    private const int FireEffect = 10007016;

    /// <summary>Where its area waits meanwhile: who stands on the vent is touched when it comes back.</summary>
    private const float Away = 10000;

    private float currenttime;
    private float firecurrenttime;
    private bool startFire;
    private int damagevalue;
    private bool isInit;

    public void BoxShow(bool show)
    {
        if (m_Box is not null)
            m_Box.Center = m_Box.Center with { Z = show ? 0 : Away };
    }

    public void CreateEffect() => GameLogic.PlayEffect(FireEffect, Transform.Position, null, true, effect =>
    {
        // The effect may arrive after OnDeInit has run; it is then handed back at once, since
        // nothing else here keeps hold of it.
        if (!isInit && effect is not null)
            GameLogic.EffectCache(effect);
    });

    public override void OnAwake() => (damagevalue, currenttime) = (GetInputParamInt("damagevalue", 0), 0);

    protected override void Init()
    {
        isInit = true;
        BoxShow(false);
    }

    protected override void OnDeInit()
    {
        isInit = false;
        if (startFire)
            EndFire();
        base.OnDeInit();
    }

    protected override void ChildTriggerEnter(SceneObject o)
    {
        if (IsHero(o))
            Traps.Hit(damagevalue, EElementType.eFire);
    }

    public override void UpdateProcess(float interpolation)
    {
        currenttime += Updater.delta;
        if (currenttime >= delaytime)
        {
            // Keeps the overshoot: a step that reaches 4.1 leaves 0.1, so the next fire comes 3.9
            // seconds later and the rhythm does not drift.
            currenttime -= delaytime;
            startFire = true;
            CreateEffect();
            BoxShow(true);
        }

        if (!startFire)
            return;
        firecurrenttime += Updater.delta;
        if (firecurrenttime >= firetime)
            EndFire();
    }

    private void EndFire()
    {
        firecurrenttime = 0;
        startFire = false;
        BoxShow(false);
    }
}
