/*
 * Cycles through four states, each lasting as long as its entry in seconds, and changes the
 * flame's Z scale in the second and the fourth. AwakeInit must have found the flame and stored its
 * template yaw and scale before OnAwake can place it and bind the triggers. Touching the flame
 * gives an entity the buff, and leaving it takes the buff away.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A jet of flame: it waits, shoots out, stays, and draws back.</summary>
public sealed class Goods1013 : GoodsBase
{
    private enum FLAME_STATE
    {
        FLAME_PREPARE = 0,
        FLAME_START = 1,
        FLAME_CONTINUE = 2,
        FLAME_BACK = 3,
    }

    private readonly float[] seconds = new float[4];
    private Goods1013EffectCtrl? effect;
    private FLAME_STATE state;
    private float sendDistance, incTime;
    [IdOf("Buff_alone")] private int buffID;

    /// <summary>Where the flame points in its template, and its size there.</summary>
    private float yaw;
    private Vector3 orgVecLocalScale;

    public override void OnAwake()
    {
        state = FLAME_STATE.FLAME_PREPARE;
        incTime = 0;
        sendDistance = GetInputParamFloat("distance", 0);
        buffID = GetInputParamInt("buff", 0);
        // In the order of FLAME_STATE, whose value is the index into seconds; reordering one
        // without the other would mix up the times.
        string[] names = ["intervaltime", "starttime", "consumetime", "endtime"];
        for (var i = 0; i < names.Length; i++)
            seconds[i] = GetInputParamInt(names[i], 0);
        if (effect is null)
            return;
        effect.Transform.LocalScale = orgVecLocalScale;
        effect.Transform.LocalEulerAngles = new(0, yaw + GetInputParamInt("angle", 0), 0);
        effect.Event_TriggerEnter = EnterTrigger;
        effect.Event_TriggerLeave = LeaveTrigger;
    }

    protected override void AwakeInit()
    {
        base.AwakeInit();
        effect = SceneObject.Find("Goods1013")?.GetComponent<Goods1013EffectCtrl>();
        if (effect is not null)
        {
            yaw = effect.Transform.LocalEulerAngles.Y;
            orgVecLocalScale = effect.Transform.LocalScale;
        }
    }

    public override void UpdateProcess(float interpolation)
    {
        incTime += Updater.delta;
        // With 2 seconds, a distance of 4 and a template Z of 1, the scale at 0.5 seconds is 1 + 4
        // * 0.25 = 2 while starting and 1 + 4 * 0.75 = 4 while drawing back.
        var all = seconds[(int)state];
        // A state of 0 seconds ends here in its first update, so the divisions by all below never
        // see zero.
        if (incTime >= all)
        {
            incTime = 0;
            state = (FLAME_STATE)(((int)state + 1) % seconds.Length);
        }
        else if (state is FLAME_STATE.FLAME_START or FLAME_STATE.FLAME_BACK && effect is not null)
            effect.Transform.LocalScale = orgVecLocalScale with
            {
                Z = orgVecLocalScale.Z + sendDistance * (state == FLAME_STATE.FLAME_START ? incTime / all : 1 - incTime / all),
            };
    }

    public void EnterTrigger(EntityBase entity)
    {
        if (entity.m_EntityData.GetCanTrapHit())
            GameLogic.SendBuff(entity, null, buffID, HitSourceType.eTrap, 1, 0);
    }

    public void LeaveTrigger(EntityBase entity) => GameLogic.SendRemoveBuff(entity, buffID);

    protected override void OnDeInit()
    {
        effect?.Event_TriggerEnter = null;
        base.OnDeInit();
    }
}
