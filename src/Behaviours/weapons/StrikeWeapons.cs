using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Weapons whose bullets appear where they strike, and do not fly there from the hand

/// <summary>Each salvo drops some bullets on random places around the target.</summary>
/// <param name="bullet">The bullet that it drops; 0 for that of its row.</param>
public abstract class ScatterStrikes(int salvoCount, float pause, int count, float range, int bullet = 0) : BurstWeapon(salvoCount, pause)
{
    protected override bool HasPauseAtEnd => false;

    protected override void OnInit()
    {
        if (bullet > 0)
            BulletID = bullet;
    }

    protected override void FireSalvo(int number)
    {
        for (var i = 0; i < count && Target.Exists(); i++)
        {
            var x = GameLogic.Random(-range, range);
            var z = GameLogic.Random(-range, range);
            PlaceBullet(Target.position + new Vector3(x, 0, z));
        }
    }
}

public class Weapon1037() : ScatterStrikes(salvoCount: 3, pause: 0.5f, count: 1, range: 3);

public class Weapon6000() : ScatterStrikes(salvoCount: 3, pause: 0.5f, count: 1, range: 3);

public class Weapon6017() : ScatterStrikes(salvoCount: 3, pause: 0.5f, count: 2, range: 3, bullet: 6017);

public class Weapon6018() : ScatterStrikes(salvoCount: 3, pause: 0.5f, count: 3, range: 3, bullet: 6018);

public class Weapon6019 : Weapon6000;

public class Weapon6020() : ScatterStrikes(salvoCount: 3, pause: 0.5f, count: 2, range: 3);

public class Weapon6021() : ScatterStrikes(salvoCount: 3, pause: 0.5f, count: 3, range: 3);

public class Weapon6218() : ScatterStrikes(salvoCount: 3, pause: 0.5f, count: 3, range: 3);

public class Weapon6221() : ScatterStrikes(salvoCount: 3, pause: 0.5f, count: 3, range: 3);

public class Weapon7013() : ScatterStrikes(salvoCount: 10, pause: 0.5f, count: 1, range: 3);

/// <summary>
/// Marks where the hero stands and strikes there a little later, once or several times. Whoever stands on the mark then is hit.
/// </summary>
public abstract class MarkedStrikes(int strikeCount, float markSize = 3, [IdOf("Fx_fx")] int markEffect = 1000934) : WeaponBase
{
    /// <summary>How wide a strike hits that is not scaled.</summary>
    private const float StrikeWidth = 1.5f;

    private const float WarningSeconds = 0.2f, MarkSeconds = 1;

    private Vector3 position;

    /// <summary>The places are marked.</summary>
    public override ReadOnlySpan<float> Aims => [];

    protected override void OnStartAttack()
    {
        for (var i = 0; i < strikeCount && GameLogic.Self.Exists(); i++)
        {
            action.AddActionDelegate(Mark);
            action.AddActionWaitDelegate(WarningSeconds, Fire);
            action.AddActionWaitDelegate(MarkSeconds, ShownEffects.Clear);
            action.AddActionWait(0.2f);
        }
    }

    private void Mark()
    {
        position = GameLogic.Self?.position ?? position;
        m_Entity.PlayEffect(markEffect, position, onLoaded: effect =>
        {
            effect?.Transform.LocalScale = new(markSize);
            ShownEffects.Add(effect, 2 * MarkSeconds);
        });
    }

    private void Fire()
    {
        m_Entity.m_AttackCtrl?.RotateHero(GameLogic.Self);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        if (CreateBulletOverride() is not { } strike)
            return;
        strike.Transform.Position = position;
        strike.Transform.LocalScale = new(markSize / StrikeWidth);
    }
}

public class Weapon6003() : MarkedStrikes(strikeCount: 1);

public class Weapon6023() : MarkedStrikes(strikeCount: 1, markSize: 5);

public class Weapon6024() : MarkedStrikes(strikeCount: 1, markEffect: 1000935);

public class Weapon6025 : Weapon6003;

public class Weapon6026() : MarkedStrikes(strikeCount: 2);

public class Weapon6027() : MarkedStrikes(strikeCount: 3);

public class Weapon6223() : MarkedStrikes(strikeCount: 1, markSize: 5);

public class Weapon6224() : MarkedStrikes(strikeCount: 1, markEffect: 1000935);

public class Weapon6225 : Weapon6003;

public class Weapon6226() : MarkedStrikes(strikeCount: 2);

public class Weapon6227() : MarkedStrikes(strikeCount: 3);

/// <summary>Drops each bullet on a place of its own, if that lies within the walls.</summary>
/// <param name="pause">Seconds between two bullets; 0 to drop all at once.</param>
public abstract class PlacedStrikes(int count, float pause = 0) : BurstWeapon(count, pause)
{
    /// <summary>The place where the bullet with this number strikes; null to drop no bullet.</summary>
    protected abstract Vector3? PositionOf(int number);

    protected override void OnStartAttack()
    {
        if (Pause > 0)
            base.OnStartAttack();
        for (var i = 0; i < SalvoCount && Pause == 0; i++)
            FireSalvo(i);
    }

    protected override void FireSalvo(int number)
    {
        if (PositionOf(number) is { } position && GameLogic.Release.MapCreatorCtrl.IsWithinWalls(position))
            PlaceBullet(position);
    }
}

public class Weapon1021() : PlacedStrikes(count: 1)
{
    protected override Vector3? PositionOf(int number) => Target?.position;
}

public class Weapon6302 : Weapon1021;

/// <summary>Strikes in a row straight ahead. Its fighter aims until the row begins.</summary>
public class Weapon5045() : PlacedStrikes(count: 5, pause: 0.07f)
{
    private const float AimSeconds = 0.5f, Gap = 3.5f;

    private float startTime;
    private Vector3 direction;

    protected override void OnInstall()
    {
        startTime = Updater.AliveTime;
        EachFrame(OnUpdate);
    }

    protected override void OnStartAttack()
    {
        direction = Utils.GetDirection(m_Entity.eulerAngles.Y);
        base.OnStartAttack();
    }

    protected override Vector3? PositionOf(int number) => m_Entity.position + direction * Gap * (number + 1);

    private void OnUpdate(float delta)
    {
        if (Updater.AliveTime - startTime < AimSeconds && m_Entity.m_HatredTarget.Exists())
            m_Entity.m_AttackCtrl?.RotateHero(m_Entity.m_HatredTarget);
    }
}

public class Weapon5072 : Weapon5045;

public class Weapon5054() : PlacedStrikes(count: 23, pause: 0.05f)
{
    protected override bool HasPauseAtEnd => false;

    protected override Vector3? PositionOf(int number) => GameLogic.Release.MapCreatorCtrl.RandomPosition();
}

/// <summary>Strikes on the target, and on the corners of a square around it.</summary>
public class Weapon5126() : PlacedStrikes(count: 5)
{
    private const float HalfSquare = 3;

    private static readonly Vector3[] offsets =
    [
        new(0, 0, 0),
        new(-HalfSquare, 0, HalfSquare), new(-HalfSquare, 0, -HalfSquare),
        new(HalfSquare, 0, HalfSquare), new(HalfSquare, 0, -HalfSquare),
    ];

    protected override Vector3? PositionOf(int number) => Target?.position + offsets[number];
}

public class Weapon7012() : PlacedStrikes(count: 8)
{
    private const int Range = 10;

    protected override Vector3? PositionOf(int number)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItem(Target, Range, out float x, out float z);
        return new(x, 0, z);
    }
}

/// <summary>Strikes on free cells. Its bullets have none of its fighter's abilities.</summary>
public class Weapon5111 : WeaponBase
{
    private const int StrikeCount = 10;

    protected override void OnStartAttack()
    {
        for (var i = 0; i < StrikeCount; i++)
        {
            var position = GameLogic.Release.MapCreatorCtrl.RandomPosition() + Vector3.UnitY;
            GameLogic.Release.Bullet.CreateBullet(m_Entity, BulletID, position, angle: 0);
        }
    }
}

/// <summary>
/// Throws bullets onto free cells around its fighter. The cells are drawn anew for each bullet, so two may land on the same cell.
/// </summary>
public class Weapon6289 : WeaponBase
{
    private const int MarkEffect = 3500014;
    private const int Range = 10;
    private const float ArcHeight = 5;

    /// <summary>The places are marked.</summary>
    public override ReadOnlySpan<float> Aims => [];

    protected override void OnStartAttack()
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var start = m_Entity.position;
        var count = GameRandom.Range(5, 9);
        for (var i = 0; i < count; i++)
        {
            var positions = map.GetRoundNotSame(start, Range, count);
            var end = i < positions.Count ? positions[i] : FindFreePosition(start);
            if (GameLogic.Release.Bullet.CreateBullet(m_Entity, BulletID, start, angle: 0) is not BulletParabolaFollow lob)
                continue;
            lob.SetParabolaMaxHeight(ArcHeight);
            lob.SetEndPos(end, size: 1);
            lob.SetStartPos(start);
            var mark = GameLogic.PlayEffect(MarkEffect, end);
            lob.SetEndAction(() => GameLogic.EffectCache(mark));
        }
    }

    private static Vector3 FindFreePosition(Vector3 start)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItem(start, Range, out float x, out float z);
        return new(x, 0, z);
    }
}
