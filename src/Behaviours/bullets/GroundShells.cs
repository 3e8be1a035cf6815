using System.Numerics;

namespace Game.Battle;

/// <summary>A shell: where it comes down a mark warns, and two seconds later the ground there is dangerous.</summary>
/// <param name="weaponIndex">The weapon of the dangerous ground, by its index among the shooter's other weapons.</param>
/// <param name="defaultWeapon">The weapon to take when the shooter has none there.</param>
public abstract class GroundShell(int weaponIndex, [IdOf("Weapon_weapon")] int defaultWeapon) : BulletBase
{
    private const float SpreadDistance = 1.5f, WarningSeconds = 2;
    private const int MarkEffect = 3500028;

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size);
        PosFromStart2Target = Math.Max(0.01f, PosFromStart2Target + GameRandom.Range(-SpreadDistance, SpreadDistance));
    }

    protected override void OnDeInit()
    {
        if (!GameLogic.IsBulletRecycle)
            CreateWarning();
        base.OnDeInit();
    }

    private void CreateWarning()
    {
        var position = Transform.Position with { Y = 0 };
        var shooter = m_Entity;
        var weapon = OtherWeapon(weaponIndex, defaultWeapon);
        Debug.LogFormat("CreateWaring:{0}", position);
        GameLogic.PlayEffect(MarkEffect, position);
        // By then this shell may have been fired again by somebody else.
        GameLogic.Release.MapCreatorCtrl.After(WarningSeconds, () => CreateGround(shooter, weapon, position));
    }

    private static void CreateGround(EntityBase? shooter, [IdOf("Weapon_weapon")] int weapon, Vector3 position)
    {
        if (shooter.IsAlive())
            GameLogic.Release.Bullet.CreateBullet(shooter, weapon, position, angle: 0);
    }
}

public class Bullet1018() : GroundShell(weaponIndex: 0, defaultWeapon: 1019);

/// <summary>Falls straight down.</summary>
public class Bullet5039() : GroundShell(weaponIndex: 1, defaultWeapon: 5065)
{
    protected override void OnUpdate(float interpolation)
    {
        Transform.Position -= new Vector3(0, FrameDistance, 0);
        if (Transform.Position.Y <= 0)
            overDistance();
    }
}

public class Bullet5040() : GroundShell(weaponIndex: 1, defaultWeapon: 5065);

/// <summary>Waits above the ground for a moment, and then falls.</summary>
public class BulletDropDown : BulletBase
{
    private const float MarkFadeSeconds = 0.1f;

    private SceneObject? shownMark;

    /// <summary>Seconds until it falls.</summary>
    public float waitTime { get; set; } = 0.3f;

    /// <summary>Seconds of its fall.</summary>
    public float downTime { get; set; } = 0.5f;

    /// <summary>Marks where it will land; the mark grows to its size.</summary>
    [ForScripts]
    public void AddWarnEffect(float scale, bool playSound, [IdOf("Fx_fx")] int effectID,
        float duration, Action<SceneObject>? onLoaded = null) =>
        shownMark = WarningMark.Show(shownMark, Transform.Position with { Y = 0 }, scale, playSound, effectID, duration, onLoaded);

    public void DelWarnEffect()
    {
        GameLogic.EffectAutoDestroy(shownMark, MarkFadeSeconds);
        shownMark = null;
    }

    protected override void OnInit()
    {
        base.OnInit();
        var startHeight = Transform.Position.Y;
        mSeqPool.Get().Wait(waitTime)
            .Change(downTime, progress => Transform.Position = Transform.Position with { Y = startHeight * (1 - progress) }, Ease.InSine)
            .Call(overDistance);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (DiesWithShooter)
            overDistance();
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        DelWarnEffect();
    }
}
