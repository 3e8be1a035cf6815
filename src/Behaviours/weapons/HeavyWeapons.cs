using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Weapons that strike slowly and hard. Whoever stands still is hit; a few steps to the right place are enough

public class Weapon3301() : BurstWeapon(salvoCount: 2, pause: 0.5f, 0);

public class Weapon3307 : Weapon3301;

public class Weapon3318 : Weapon3301;

public class Weapon3314() : BurstWeapon(salvoCount: 2, pause: 1, 0);

/// <summary>A shot straight ahead, its two images in the mirror, and the same shot again.</summary>
public class Weapon3316() : ChangingBurst(pause: 0.5f, [0], [-35, 35], [0]);

/// <summary>Throws lobs one after the other, each to where the target stands by then.</summary>
public class Weapon3302() : BurstWeapon(salvoCount: 3, pause: 0.45f)
{
    protected override bool HasPauseAtEnd => false;

    protected override void FireSalvo(int number)
    {
        if (Target.Exists())
            CreateBulletOverride(Utils.getAngle(Target.position - m_Entity.position) - m_Entity.eulerAngles.Y);
    }
}

/// <summary>Sends three wide rows. A step to either side of the target leads between their shots.</summary>
public class Weapon3303() : BurstWeapon(salvoCount: 3, pause: 0.5f)
{
    private static readonly float[] offsets = [-3.6f, 0, 3.6f];

    public override ReadOnlySpan<float> RowOffsets => offsets;

    protected override void FireSalvo(int number)
    {
        foreach (var offset in offsets)
            CreateBulletOverride(new Vector3(offset, 0, 0));
    }
}

/// <summary>Sends two dense rings. Each has a way through just to the left or to the right of the target.</summary>
public abstract class OpenRings(float pause) : BurstWeapon(salvoCount: 2, pause)
{
    private static readonly float[] ring = RingAngles(11);
    private static readonly float[] openToRight = [ring[0], .. ring[2..]], openToLeft = ring[..^1];

    private float[] angles = openToRight;

    public override ReadOnlySpan<float> Aims => angles;

    protected override void OnInstall() => angles = MathQel.RandomBool() ? openToRight : openToLeft;

    protected override void FireSalvo(int number)
    {
        foreach (var angle in angles)
            CreateBulletOverride(angle);
    }

    protected void ChangeSide() => angles = angles == openToRight ? openToLeft : openToRight;
}

public class Weapon3306() : OpenRings(pause: 0.5f);

/// <summary>The way through wanders on, like the shadow of a sundial.</summary>
public class Weapon3317() : OpenRings(pause: 0.9f)
{
    protected override void FireSalvo(int number)
    {
        base.FireSalvo(number);
        ChangeSide();
    }
}

/// <summary>Strikes in a row that runs from its fighter to the target, hits the place where that stands, and goes on beyond.</summary>
public class Weapon3304() : PlacedStrikes(count: 5, pause: 0.18f)
{
    /// <summary>Between two strikes there is room for one who steps aside.</summary>
    private const float Gap = 2.7f;

    private Vector3 start, step;

    protected override void OnStartAttack()
    {
        start = m_Entity.position;
        step = Utils.GetDirection(m_Entity.eulerAngles.Y) * Gap;
        if (Target.Exists())
        {
            var toTarget = Target.position - start;
            var strikesBefore = MathF.Floor(toTarget.Length() / Gap);
            start = Target.position - step * (strikesBefore + 1);
        }

        base.OnStartAttack();
    }

    protected override Vector3? PositionOf(int number) => start + step * (number + 1);
}

/// <summary>Strikes the target, then three places around it, and the first place once more. A way out leads between them.</summary>
public class Weapon3315() : PlacedStrikes(count: 5, pause: 0.12f)
{
    private const float Radius = 2.7f;

    private Vector3 middle;

    protected override void OnStartAttack()
    {
        middle = (Target ?? m_Entity).position;
        base.OnStartAttack();
    }

    protected override Vector3? PositionOf(int number) =>
        number == 0 || number == SalvoCount - 1 ? middle : middle + Utils.GetDirection(360f * number / (SalvoCount - 2)) * Radius;
}

/// <summary>Strikes in a long line through the place of the target, from one end to the other.</summary>
public abstract class StrikeLine() : PlacedStrikes(count: 5, pause: 0.12f)
{
    /// <summary>Between two strikes there is room for one who steps aside.</summary>
    private const float Gap = 2.7f;

    private Vector3 middle;
    private int side;

    protected override void OnStartAttack()
    {
        middle = (Target ?? m_Entity).position;
        side = MathQel.RandomSymbol();
        base.OnStartAttack();
    }

    protected sealed override Vector3? PositionOf(int number) => PositionOf(middle, side * Gap * (number - (SalvoCount - 1) / 2f));

    /// <param name="middle">Where the target stood.</param>
    /// <param name="offset">From the middle of the line.</param>
    protected abstract Vector3 PositionOf(Vector3 middle, float offset);
}

/// <summary>All across the room, from side to side.</summary>
public class Weapon3310 : StrikeLine
{
    protected override Vector3 PositionOf(Vector3 middle, float offset) => new(offset, 0, middle.Z);
}

/// <summary>A curtain up and down the screen.</summary>
public class Weapon3311 : StrikeLine
{
    protected override Vector3 PositionOf(Vector3 middle, float offset) => new(middle.X, 0, middle.Z + offset);
}

/// <summary>Throws bombs one after the other to where the hero stands by then. They tick for a while where they lie.</summary>
public class Weapon3305() : Weapon1215(size: 3)
{
    private const int Count = 3;
    private const float Pause = 0.6f, FuseSeconds = 1.2f;

    protected override void OnStartAttack()
    {
        for (var i = 0; i < Count; i++)
        {
            action.AddActionDelegate(base.OnStartAttack);
            action.AddActionWait(Pause);
        }
    }

    protected override void OnThrown(BulletBombDodge bomb, Vector3 end)
    {
        base.OnThrown(bomb, end);
        bomb.DelayTime = FuseSeconds;
    }
}

/// <summary>A fan that closes: two shots far out first, the last ones straight ahead. A step aside leads between them.</summary>
public class Weapon3308() : BurstWeapon(salvoCount: 5, pause: 0.2f, 60, 35, 0, -35, -60)
{
    protected override bool HasPauseAtEnd => false;

    protected override void FireSalvo(int number)
    {
        var middle = Aims.Length / 2;
        var place = Math.Min(number, middle);
        CreateBulletOverride(Aims[place]);
        if (place < middle)
            CreateBulletOverride(Aims[^(place + 1)]);
    }
}

/// <summary>Its beam begins far to one side of the target.</summary>
public class Weapon3309() : ChargeWeapon(GlowEffect)
{
    private const float DegreesAside = 50;

    protected override void OnStartAttack() => CreateBulletOverride(MathQel.RandomSymbol() * DegreesAside);
}

/// <summary>A few shots appear around the target, hang there for a moment, and fly together. A step aside leads between them.</summary>
public abstract class HangingShots : WeaponBase
{
    protected const int Count = 3;
    protected const float Distance = 4;

    private const float Height = 1;

    public override ReadOnlySpan<float> Aims => [];

    protected void Hang(Vector3 start, float heading) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, m_Data!.WeaponID, start with { Y = Height }, heading);
}

/// <summary>All around the target, and through the middle.</summary>
public class Weapon3312 : HangingShots
{
    protected override void OnStartAttack()
    {
        if (!Target.Exists())
            return;
        var turn = GameLogic.Random(0f, 360f);
        foreach (var angle in RingAngles(Count))
        {
            var start = GameLogic.Release.MapCreatorCtrl.GetFreePosition(Target.position + Utils.GetDirection(angle + turn) * Distance);
            Hang(start, Utils.getAngle(Target.position - start));
        }
    }
}

/// <summary>Side by side like pins in a paper, where the room is wider.</summary>
public class Weapon3313 : HangingShots
{
    private const float Gap = 2.4f;

    protected override void OnStartAttack()
    {
        if (!Target.Exists())
            return;
        var target = Target.position;
        var toSide = target.X > 0 ? -90 : 90;
        var upOrDown = target.Z > 0 ? 180 : 0;
        var side = MathQel.RandomBool() ? toSide : upOrDown;
        var middle = target + Utils.GetDirection(side) * Distance;
        for (var number = 0; number < Count; number++)
            Hang(middle + Utils.GetDirection(side + 90) * Gap * (number - Count / 2), side + 180);
    }
}
