namespace Game.Battle;

/// <summary>A weapon whose muzzle glows until the first shot.</summary>
/// <param name="glowEffect">The effect of the glow; 0 for none.</param>
/// <param name="angles">The directions in which it fires; if empty, it fires as any weapon does.</param>
public abstract class ChargeWeapon(int glowEffect, params float[] angles) : WeaponBase
{
    protected const int GlowEffect = 10007017, RingGlowEffect = 10007018;

    private SceneObject? effect;

    public override ReadOnlySpan<float> Aims => angles is [] ? base.Aims : angles;

    /// <summary>Whether it glows at the first of its fighter's muzzles, and not in the left hand.</summary>
    protected virtual bool GlowsAtMuzzle => false;

    /// <summary>Where it glows.</summary>
    protected Transform? EffectParent =>
        GlowsAtMuzzle && m_Entity.m_Body is { BulletList: [var first, ..] } ? first : m_Entity.m_Body?.LeftWeapon;

    protected override void OnInstall()
    {
        OnAttackStartEndAction += EndWarning;
        OnAttackInterruptAction = EndWarning;
        if (m_Entity.IsBaby || LocalModelManager.Instance.Fx_fx.GetBeanById(glowEffect) is not { Path: { } path } row)
            return;
        effect = GameLogic.Release.Effect.Take(path, EffectParent, active: true);
        GameTools.SetParentNormal(effect.Transform, EffectParent);
        GameLogic.PlayEffectSound(row.SoundID, effect.Transform.Position);
    }

    protected override void OnUnInstall() => EndWarning();

    protected override void OnStartAttack()
    {
        if (angles.Length == 0)
            base.OnStartAttack();
        foreach (var angle in angles)
            CreateBulletOverride(angle);
    }

    /// <summary>Called when it has fired, and when something keeps it from firing.</summary>
    protected virtual void EndWarning()
    {
        GameLogic.EffectCache(effect);
        effect = null;
    }
}

/// <summary>Glows at the first of its fighter's muzzles.</summary>
public abstract class MuzzleChargeWeapon(int glowEffect, params float[] angles) : ChargeWeapon(glowEffect, angles)
{
    protected override bool GlowsAtMuzzle => true;
}

public class Weapon1024() : ChargeWeapon(GlowEffect);

public class Weapon1025() : ChargeWeapon(glowEffect: 100070187);

public class Weapon1026() : ChargeWeapon(RingGlowEffect, RingAngles(12));

public class Weapon1027() : MuzzleChargeWeapon(GlowEffect, RingAngles(4));

public class Weapon1048 : Weapon1024;

public class Weapon1074() : ChargeWeapon(glowEffect: 10007019);

public class Weapon1086 : Weapon1074;

public class Weapon1257() : MuzzleChargeWeapon(RingGlowEffect, RingAngles(4));

public class Weapon3261() : ChargeWeapon(glowEffect: 10008374);

public class Weapon3262() : ChargeWeapon(glowEffect: 10008374, 0, 0);

public class Weapon3264() : ChargeWeapon(glowEffect: 10008375);

public class Weapon3265() : ChargeWeapon(glowEffect: 10008375, 0, 0);

public class Weapon4004() : ChargeWeapon(glowEffect: 10007021);

public class Weapon5036() : ChargeWeapon(RingGlowEffect, 30, 0, -30);

public class Weapon5131() : ChargeWeapon(RingGlowEffect, 60, 30, 0, -30, -60);

public class Weapon6056 : Weapon3262;

public class Weapon6058 : Weapon3265;

public class Weapon6315() : ChargeWeapon(glowEffect: 0);

public class Weapon7016() : ChargeWeapon(glowEffect: 10008369, RingAngles(12));

public class Weapon8071() : ChargeWeapon(glowEffect: 10007047, 60, 30, 0, -30, -60);

public class Weapon8072() : ChargeWeapon(glowEffect: 0, RingAngles(12));

/// <summary>Before it fires, red lines show where its shots will go.</summary>
/// <param name="lines">The directions of the lines.</param>
public abstract class AimedWeapon(float[] lines, params float[] angles) : ChargeWeapon(glowEffect: 10007022, angles)
{
    private readonly BulletRedLineCtrls redLines = new();

    /// <summary>Its lines tell more.</summary>
    public override ReadOnlySpan<float> Aims => [];

    protected override void OnInstall()
    {
        redLines.Init(m_Entity, lines.Length, lines);
        base.OnInstall();
    }

    protected override void EndWarning()
    {
        redLines.Deinit();
        base.EndWarning();
    }

    protected override void OnStartAttack()
    {
        redLines.Deinit();
        base.OnStartAttack();
    }
}

public class Weapon1066() : AimedWeapon([0]);

public class Weapon5056() : AimedWeapon([-30, 0, 30], -30, 0, 30);

public class Weapon5073() : AimedWeapon([-45, 0, 45], -45, 0, 45);

public class Weapon5074 : Weapon5073
{
    protected override bool GlowsAtMuzzle => true;
}

/// <summary>Fires a ring bullet by bullet, from ahead to both sides.</summary>
public class Weapon5134() : ChargeWeapon(RingGlowEffect)
{
    private static readonly float[] ring = [0, 45, -45, 90, -90, 135, -135, 180];

    public override ReadOnlySpan<float> Aims => ring;

    protected override void OnStartAttack()
    {
        foreach (var angle in ring)
        {
            action.AddActionDelegate(() => CreateBulletOverride(angle));
            action.AddActionWait(0.2f);
        }
    }
}
