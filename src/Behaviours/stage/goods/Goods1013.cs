/*
 * Runs a flame through four timed states in a ring and changes its length along Z while it shoots
 * out or draws back. OnAwake loads times, length, angle and buff and binds the flame's two events;
 * UpdateProcess then moves the state on. Harm comes by way of a buff: EnterTrigger puts the hero
 * in a buff area and sends the buff, and LeaveTrigger or OnDeInit takes him out of the area.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A jet of flame: it waits, shoots out, stays, and draws back.</summary>
public sealed class Goods1013 : GoodsBase
{
    /// <summary>
    /// The numbers serve as indexes into secondsByState, so the order must match the names in
    /// OnAwake.
    /// </summary>
    private enum FlameState
    {
        Waiting,
        Shooting,
        Staying,
        Retracting,
    }

    /// <summary>How long each state lasts, by its number.</summary>
    private readonly float[] secondsByState = new float[4];
    private Goods1013EffectCtrl? effect;
    private FlameState state;
    private float extraLength, elapsed;
    [IdOf("Buff_alone")] private int buffID;

    /// <summary>Where the flame points in its template, and its size there.</summary>
    private float yaw;
    private Vector3 ownScale;

    public override void OnAwake()
    {
        state = FlameState.Waiting;
        elapsed = 0;
        extraLength = GetInputParamFloat("distance", 0);
        buffID = GetInputParamInt("buff", 0);
        string[] names = ["intervaltime", "starttime", "consumetime", "endtime"];
        for (var i = 0; i < names.Length; i++)
            secondsByState[i] = GetInputParamInt(names[i], 0);
        if (effect is null)
            return;
        effect.Transform.LocalScale = ownScale;
        effect.Transform.LocalEulerAngles = new(0, yaw + GetInputParamInt("angle", 0), 0);
        effect.Event_TriggerEnter = EnterTrigger;
        effect.Event_TriggerLeave = LeaveTrigger;
    }

    public override void UpdateProcess(float interpolation)
    {
        elapsed += Updater.delta;
        var duration = secondsByState[(int)state];
        if (elapsed >= duration)
        {
            // A state with a duration of 0 is left here at once, so the divisions below never
            // divide by zero.
            elapsed = 0;
            state = (FlameState)(((int)state + 1) % secondsByState.Length);
            return;
        }

        if (state == FlameState.Shooting)
            Stretch(elapsed / duration);
        else if (state == FlameState.Retracting)
            Stretch(1 - elapsed / duration);
    }

    public void EnterTrigger(EntityBase entity)
    {
        if (!entity.m_EntityData.GetCanTrapHit())
            return;
        entity.EnterBuffArea(this, buffID);
        GameLogic.SendBuff(entity, source: null, buffID, HitSourceType.eTrap);
    }

    public void LeaveTrigger(EntityBase entity) => entity.LeaveBuffArea(this, buffID);

    protected override void AwakeInit()
    {
        base.AwakeInit();
        effect = SceneObject.Find("Goods1013")?.GetComponent<Goods1013EffectCtrl>();
        if (effect is not null)
        {
            // Stretch overwrites the scale, so the template's values are kept for OnAwake to
            // restore.
            yaw = effect.Transform.LocalEulerAngles.Y;
            ownScale = effect.Transform.LocalScale;
        }
    }

    protected override void OnDeInit()
    {
        effect?.Event_TriggerEnter = null;
        // Who stood in the flame has not left it, and would go on burning without it.
        if (Hero is { } hero)
            LeaveTrigger(hero);
        base.OnDeInit();
    }

    private void Stretch(float fraction)
    {
        // With an own length of 1 and a distance of 4, half way out gives 1 + 4 * 0.5 = 3.
        if (effect is not null)
            effect.Transform.LocalScale = ownScale with { Z = ownScale.Z + extraLength * fraction };
    }
}
