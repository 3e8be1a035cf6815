using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Rocks that may fall from the sky when the fighter attacks.</summary>
public sealed partial class EntityData
{
    private const int RangeCells = 7;

    private static readonly Vector3 skyOffset = new(0, 21, 0);

    private readonly WeightRandom<AttackCallData> meteorites = new();

    public void AddAttackMeteorite(AttackCallData data) => meteorites.Add(data, data.weight);

    public void OnAttackCreate() => OnAttackMeteorite();

    /// <summary>The weights are also the chance in per cent that a rock falls.</summary>
    private void OnAttackMeteorite()
    {
        var chance = meteorites.GetAllWeight();
        if (chance == 0 || GameLogic.Random(0, 100) > chance)
            return;
        DropMeteorite(meteorites.GetRandom());
    }

    private void DropMeteorite(AttackCallData rock)
    {
        var target = GameLogic.Release.MapCreatorCtrl!.RandomPositionRange(m_Entity, RangeCells);
        GameLogic.Release.Bullet.CreateSlopeBullet(m_Entity, rock.id, m_Entity.position + skyOffset, target, bullet =>
            bullet?.mBulletTransmit?.SetAttack(MathQel.CeilToInt(rock.hitratio * GetAttackBase())));
    }
}
