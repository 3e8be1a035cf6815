/*
 * Turns the child that StartInit finds and deals fire damage through that child's trigger event,
 * which is bound to Trigger; without the child nothing turns or hits.
 */
namespace Game.Battle;

/// <summary>An arm of fire that turns around its post.</summary>
public sealed class Goods1005 : GoodsBase
{
    private Goods1005EffectCtrl? effect;
    private float eulerAnglesy;
    private int damagevalue;

    public void Trigger(EntityBase entity) => Traps.Hit(damagevalue, EElementType.eFire);

    public override void OnAwake()
    {
        eulerAnglesy = GetInputParamFloat("eulerAnglesy", 1);
        damagevalue = GetInputParamInt("damagevalue", 0);
        effect?.Transform.LocalEulerAngles = default;
    }

    protected override void StartInit()
    {
        base.StartInit();
        effect = SceneObject.Find("Goods1005")?.GetComponent<Goods1005EffectCtrl>();
        if (effect is not null)
            effect.Event_TriggerEnter = Trigger;
    }

    public override void UpdateProcess(float interpolation)
    {
        // The step is added per call, not per second: with 2, ten calls turn it by 20. X and Z are
        // set to 0 each time.
        if (effect is not null)
            effect.Transform.EulerAngles = new(0, effect.Transform.EulerAngles.Y + eulerAnglesy, 0);
    }
}
