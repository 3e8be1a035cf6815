using System.Numerics;

namespace Game.Battle;

/// <summary>The area that a monster leaves where it dies: it gives a buff, and blasts follow. Both end with the room.</summary>
/// <param name="effect">The effect of the area.</param>
/// <param name="buff">The buff that everybody gets who comes into the area.</param>
/// <param name="blastEffect">The effect of a blast.</param>
/// <param name="blastCount">How many blasts: the first after a second, the others four seconds apart.</param>
public sealed class DeathField([IdOf("Fx_fx")] int effect,
    [IdOf("Buff_alone")] int buff, [IdOf("Fx_fx")] int blastEffect, int blastCount = 1)
{
    private const float FirstBlastDelaySeconds = 1, BlastPauseSeconds = 4;
    private const int HitRatio = 1;

    /// <summary>The area is as wide as the blasts, so that it shows whom they will hit.</summary>
    private const float Width = 3;

    /// <summary>Seconds before the area takes effect, in which one can still leave it; null for those of its template.</summary>
    public float? Warning { get; init; }

    public void PlaceUnder(EntityBase monster)
    {
        var position = monster.position;
        var damage = GameLogic.GetEntityBeforehit(monster, HitRatio);
        var room = GameLogic.Release.MapCreatorCtrl.RoomID;
        if (GameLogic.PlaceArea(effect, position, monster, HitRatio, buff, Width) is { } area)
        {
            area.SetEntityBeforehit(-damage, force: false);
            area.SetBuffArgs(damage, position.X, position.Z);
            area.SetHitOnce(false);
            area.delayTime = Warning ?? area.delayTime;
        }

        for (var i = 0; i < blastCount; i++)
            GameLogic.SequenceDelayCall(i == 0 ? FirstBlastDelaySeconds : BlastPauseSeconds * i, () =>
            {
                if (GameLogic.Release.MapCreatorCtrl?.RoomID == room)
                    Blast(monster, position, damage);
            });
    }

    private void Blast(EntityBase monster, Vector3 position, long damage)
    {
        var area = GameLogic.PlaceArea<SkillAloneAttrGoodBase>(
            blastEffect, position, monster, skillLevel: 1, skillType: 0, HitRatio);
        if (area is null)
            return;
        area.SetHitType(DamageKind.Skill);
        area.SetEntityBeforehit(-damage, force: false);
    }
}

/// <summary>Leaps at the hero with a chain of blows; the ground bursts where it dies.</summary>
public class AI3216 : AIMoveTo
{
    private readonly DeathField field;

    public AI3216() : this((6014, 6015, 6016), new(effect: 3500107, buff: 2006, blastEffect: 3500123) { Warning = 1 })
    {
    }

    protected AI3216((int First, int Second, int Third) blows, DeathField field) : base(
        reach: 6,
        s => [
            s.FaceHero(), s.Attack(), s.FaceHero(), s.Attack(s.Weapon(1, blows.First)),
            s.Attack(s.Weapon(2, blows.Second)), s.Attack(s.Weapon(3, blows.Third)),
            s.Wait(800, 1200), s.Wander(800),
        ],
        s => [s.Attack(s.Weapon(0, 6002)), s.Wait(100, 400)]) => this.field = field;

    protected override void OnDeadBefore() => field.PlaceUnder(m_Entity);
}

public sealed class AI3252() : AI3216((6048, 6049, 6050), new(effect: 3500108, buff: 2007, blastEffect: 3500109, blastCount: 3));

/// <summary>Keeps its distance and shoots; the ground bursts where it dies.</summary>
public class AI3217(DeathField? field = null) : SpecialShooter(minAttackMs: 500, maxAttackMs: 1000)
{
    protected override void OnDeadBefore()
    {
        ClearLastBullet();
        (field ?? new(effect: 3500107, buff: 2006, blastEffect: 3500123)).PlaceUnder(m_Entity);
    }
}

public sealed class AI3237() : AI3217;

public class AI3236() : AI3217(new(effect: 3500108, buff: 2007, blastEffect: 3500109, blastCount: 3));

public sealed class AI3235 : AI3236;

/// <summary>Walks longer than others between two shots.</summary>
/// <param name="minWalkMs">How long it walks between two shots at least, in milliseconds.</param>
/// <param name="maxWalkMs">How long it walks between two shots at most, in milliseconds.</param>
public abstract class SlowFieldShooter(int minWalkMs, int maxWalkMs) : AI3236
{
    protected override void MoveToFar() => Add(Say.Flee(minWalkMs, maxWalkMs));

    protected override void MoveToRan() => Add(Say.Wander(minWalkMs, maxWalkMs));
}

public sealed class AI3238() : SlowFieldShooter(minWalkMs: 3200, maxWalkMs: 3500);
public sealed class AI3239() : SlowFieldShooter(minWalkMs: 4000, maxWalkMs: 4500);
