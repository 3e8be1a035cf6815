/*
 * Turns the child that carries the fire by a fixed angle in each update and hurts the hero when
 * the flame reports a touch. StartInit finds that child and binds Trigger to it; without the child
 * nothing turns or burns.
 */
namespace Game.Battle;

/// <summary>An arm of fire that turns around its post.</summary>
public sealed class Goods1005 : GoodsBase
{
    private Goods1005EffectCtrl? effect;

    /// <summary>How far it turns in each frame, in degrees.</summary>
    private float turn;
    private int damage;

    public void Trigger(EntityBase entity) => Traps.HitHero(damage, EElementType.eFire);

    public override void OnAwake()
    {
        turn = GetInputParamFloat("eulerAnglesy", 1);
        damage = GetInputParamInt("damagevalue", 0);
        effect?.Transform.LocalEulerAngles = default;
    }

    public override void UpdateProcess(float interpolation)
    {
        if (effect is not null)
            effect.Transform.EulerAngles = new(0, effect.Transform.EulerAngles.Y + turn, 0);
    }

    protected override void StartInit()
    {
        base.StartInit();
        effect = SceneObject.Find("Goods1005")?.GetComponent<Goods1005EffectCtrl>();
        // Assigned, not added, so a second StartInit would not make one touch hurt twice.
        if (effect is not null)
            effect.Event_TriggerEnter = Trigger;
    }
}
