namespace Game.Battle;

/// <summary>Its muzzle glows until the first shot; then it attacks as any weapon does, or along its angles.</summary>
public abstract class ChargeWeapon(int glow, params float[] angles) : WeaponBase
{
    protected const int Glow = 10007017, RingGlow = 10007018;

    private SceneObject? effect;

    /// <summary>Where it glows.</summary>
    protected virtual Transform? EffectParent => m_Entity.m_Body?.LeftWeapon;

    protected override void OnInstall()
    {
        OnAttackStartEndAction += RemoveEffect;
        if (m_Entity.IsBaby || LocalModelManager.Instance.Fx_fx.GetBeanById(glow) is not { Path: { } path } row)
            return;
        effect = GameLogic.Release.Effect.Take(path, EffectParent, active: true);
        GameTools.SetParentNormal(effect.Transform, EffectParent);
        GameLogic.PlayEffectSound(row.SoundID, effect.Transform.Position);
    }

    protected override void OnUnInstall() => RemoveEffect();

    protected override void OnStartAttack()
    {
        if (angles.Length == 0)
            base.OnStartAttack();
        foreach (var angle in angles)
            CreateBulletOverride(angle);
    }

    private void RemoveEffect()
    {
        GameLogic.EffectCache(effect);
        effect = null;
    }
}

/// <summary>Glows at the first of its fighter's muzzles.</summary>
public abstract class MuzzleChargeWeapon(int glow, params float[] angles) : ChargeWeapon(glow, angles)
{
    protected override Transform? EffectParent => m_Entity.m_Body is { BulletList: [var first, ..] } ? first : base.EffectParent;
}

public class Weapon1024() : ChargeWeapon(Glow);

public class Weapon1025() : ChargeWeapon(100070187);

public class Weapon1026() : ChargeWeapon(RingGlow, Ring(12));

public class Weapon1027() : MuzzleChargeWeapon(Glow, Ring(4));

public class Weapon1048 : Weapon1024;

public class Weapon1074() : ChargeWeapon(10007019);

public class Weapon1086 : Weapon1074;

public class Weapon1257() : MuzzleChargeWeapon(RingGlow, Ring(4));

public class Weapon3261() : ChargeWeapon(10008374);

public class Weapon3262() : ChargeWeapon(10008374, 0, 0);

public class Weapon3264() : ChargeWeapon(10008375);

public class Weapon3265() : ChargeWeapon(10008375, 0, 0);

public class Weapon4004() : ChargeWeapon(10007021);

public class Weapon5036() : ChargeWeapon(RingGlow, 30, 0, -30);

public class Weapon6056 : Weapon3262;

public class Weapon6058 : Weapon3265;

public class Weapon6315() : ChargeWeapon(0);

public class Weapon7016() : ChargeWeapon(10008369, Ring(12));

public class Weapon8071() : ChargeWeapon(10007047, 60, 30, 0, -30, -60);

public class Weapon8072() : ChargeWeapon(0, Ring(12));

/// <summary>Shows the way of its shot by a red line that grows to the next wall.</summary>
public class Weapon1066() : ChargeWeapon(10007022)
{
    private readonly BulletRedLineCtrls lines = new();

    protected override void OnInstall()
    {
        lines.Init(m_Entity, 1, [0]);
        base.OnInstall();
    }

    protected override void OnUnInstall()
    {
        lines.Deinit();
        base.OnUnInstall();
    }

    protected override void OnStartAttack()
    {
        lines.Deinit();
        base.OnStartAttack();
    }
}
