using System.Numerics;

namespace Game.Battle;

/// <summary>Throws bombs onto places near the hero. The places are marked until the bombs explode.</summary>
/// <param name="minBombs">The fewest bombs of a throw.</param>
/// <param name="range">How far from the hero they land at most, in cells.</param>
/// <param name="markEffect">The effect that marks each place.</param>
/// <param name="markSize">The size of the marks.</param>
/// <param name="isLoud">Whether the marks make a sound.</param>
public abstract class BombWeapon(int minBombs, int maxBombs, int range, [IdOf("Fx_fx")] int markEffect, float markSize, bool isLoud = true)
    : WeaponBase
{
    protected const int MarkEffect = 3500014;

    /// <summary>The places are marked.</summary>
    public override ReadOnlySpan<float> Aims => [];

    protected float MarkSize => markSize;

    /// <summary>Whether the second bomb goes where the hero stands.</summary>
    protected virtual bool SecondHitsHero => true;

    /// <summary>The weapon whose bullets are the bombs.</summary>
    [IdOf("Weapon_weapon")] protected virtual int Weapon => m_Data!.WeaponID;

    protected override void OnStartAttack()
    {
        var count = GameRandom.Range(minBombs, maxBombs + 1);
        for (var i = 0; i < count && GameLogic.Self is { } hero; i++)
        {
            GameLogic.Release.MapCreatorCtrl.RandomItem(hero.position, range, out float x, out float z);
            var end = i == 1 && SecondHitsHero ? hero.position : new Vector3(x, 0, z);
            if (GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, m_Entity.position, angle: 0) is BulletBombDodge bomb)
                Aim(bomb, end);
        }
    }

    protected void Aim(BulletBombDodge bomb, Vector3 end)
    {
        bomb.SetEndPos(end, () =>
        {
            if (!GameLogic.IsBulletRecycle)
                OnBlast(end);
        });
        bomb.SetTarget(null);
        bomb.AddWarnEffect(markSize, isLoud, markEffect, duration: 0);
        OnThrown(bomb, end);
    }

    /// <summary>Called when a bomb has been thrown.</summary>
    protected virtual void OnThrown(BulletBombDodge bomb, Vector3 end)
    {
    }

    /// <summary>Called when a bomb has exploded.</summary>
    protected virtual void OnBlast(Vector3 position)
    {
    }
}

/// <summary>Throws one bomb out of the hand, right onto the hero.</summary>
/// <param name="size">How wide it explodes.</param>
public class Weapon1215(float size = 2.66f) : BombWeapon(minBombs: 1, maxBombs: 1, range: 0, MarkEffect, size)
{
    protected override void OnStartAttack()
    {
        if (GameLogic.Self is { } hero && CreateBulletOverride() is BulletBombDodge bomb)
            Aim(bomb, hero.position);
    }

    protected override void OnThrown(BulletBombDodge bomb, Vector3 end) => bomb.DeadEffectSize = MarkSize / 2;
}

public class Weapon8026() : BombWeapon(minBombs: 5, maxBombs: 9, range: 20, MarkEffect, Size)
{
    private const float Size = 2;

    protected override bool SecondHitsHero => false;

    protected override int Weapon => m_Entity.m_Data?.WeaponID ?? 0;

    protected override void OnThrown(BulletBombDodge bomb, Vector3 end) => bomb.DeadEffectSize = MarkSize / 2;
}

public class Weapon8027 : Weapon8026;

/// <summary>Where its bombs land a circle grows, which bursts when it is full, or earlier if somebody enters it.</summary>
public abstract class CircleBombs(int bombCount) : BombWeapon(bombCount, bombCount, range: 10, markEffect: 3500081, Size, isLoud: false)
{
    private const int CircleEffect = 3500075, ExplosionEffect = 1010516;
    private const float Size = 3, GrowSeconds = 3;

    private BlastPower power;

    protected override void OnStartAttack()
    {
        power = BlastPower.Of(m_Entity);
        base.OnStartAttack();
    }

    protected override void OnThrown(BulletBombDodge bomb, Vector3 end)
    {
        bomb.DelayTime = GrowSeconds;
        bomb.SetOverDis(() => GameLogic.PlayEffect(CircleEffect, end, onLoaded: circle => Grow(circle, end, bomb)));
    }

    private void Grow(SceneObject circle, Vector3 position, BulletBombDodge bomb)
    {
        var area = circle.GetComponent<BulletTriggerCtrl>();
        if (area is not null)
        {
            area.Init(m_Entity, skillLevel: 1, skillType: 0);
            area.enterDestroy = true;
            power.ApplyTo(area);
            area.SetDestroyAction(() =>
            {
                power.CreateBlast(ExplosionEffect, position, m_Entity);
                bomb.BulletDestroy();
            });
        }

        circle.Transform.LocalScale = Vector3.Zero;
        // It bursts even if its thrower has died or has another weapon by then, but not if the hero has left the room.
        var ownEffect = new OwnEffect();
        ownEffect.ShowInRoom(circle);
        Tweens.New().Change(GrowSeconds, progress =>
        {
            if (ownEffect.Shown.Exists())
                circle.Transform.LocalScale = new(Size * progress);
        }, Ease.Linear).Call(() =>
        {
            if (!ownEffect.Shown.Exists())
                return;
            area?.SetDestroyAction(null);
            power.CreateBlast(ExplosionEffect, position, m_Entity);
            ownEffect.End();
        });
    }
}

public class Weapon5136() : CircleBombs(bombCount: 1);

public class Weapon5137() : CircleBombs(bombCount: 3);

/// <summary>Throws bombs that send out five pulses where they lie, one after the other, and then burst.</summary>
public abstract class PulseBombs(int minBombs, int maxBombs, [IdOf("Fx_fx")] int blastEffect)
    : BombWeapon(minBombs, maxBombs, range: 20, MarkEffect, Size)
{
    private const int PulseEffect = 1000949;
    private const int PulseCount = 5;
    private const int FullHitRatio = 1, NoBuff = 0;
    private const float Size = 3, PulseSeconds = 1;

    protected override void OnBlast(Vector3 position) => CreatePulse(position with { Y = 0.5f }, 1, BlastPower.Of(m_Entity));

    private void CreatePulse(Vector3 position, int number, BlastPower power) =>
        GameLogic.PlayEffect(PulseEffect, position, onLoaded: effect =>
        {
            if (effect.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
                return;
            area.alltime = PulseSeconds;
            area.Init(m_Entity, skillLevel: 1, skillType: 0);
            area.SetArgs(FullHitRatio, NoBuff, Size, PulseSeconds);
            power.ApplyTo(area);
            area.SetDestroyAction(() =>
            {
                if (number < PulseCount)
                    CreatePulse(position, number + 1, power);
                else
                    power.CreateBlast(blastEffect, position with { Y = 0 }, m_Entity);
            });
        });
}

public class Weapon8083() : PulseBombs(minBombs: 8, maxBombs: 9, blastEffect: 1010518);

public class Weapon8084() : PulseBombs(minBombs: 1, maxBombs: 1, blastEffect: 1010521);

public class Weapon8086() : PulseBombs(minBombs: 3, maxBombs: 3, blastEffect: 1010521);

public class Weapon8087() : PulseBombs(minBombs: 8, maxBombs: 9, blastEffect: 1010521);

/// <summary>How hard the areas of a bomb hit. It is kept with the bomb, since the thrower may die before they hit.</summary>
internal readonly record struct BlastPower(long Beforehit, int DamageType)
{
    /// <summary>The power of a fighter's own weapon, whatever weapon it holds now.</summary>
    public static BlastPower Of(EntityBase thrower) =>
        new(GameLogic.GetEntityBeforehit(thrower, 1), GameLogic.GetWeaponDamageType(GameLogic.GetDefaultWeapon(thrower)));

    public void ApplyTo(SkillAloneAttrGoodBase area)
    {
        area.SetHitType(DamageType);
        area.SetEntityBeforehit(-Beforehit, force: false);
    }

    public void CreateBlast([IdOf("Fx_fx")] int effect, Vector3 position, EntityBase thrower)
    {
        if (GameLogic.PlayEffect(effect, position)?.GetComponentInChildren<SkillAloneAttrGoodBase>(alsoInactive: true) is not { } area)
            return;
        const float FullHitRatio = 1;
        area.Init(thrower, skillLevel: 1, skillType: 0, FullHitRatio);
        ApplyTo(area);
    }
}
