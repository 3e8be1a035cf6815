// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Qel.Util;

namespace Game.Battle;
/// <summary>What a fighter holds in battle: hit points and bullets, attributes, and what skills switch on and off.</summary>
public sealed partial class EntityData
{
    public int CharID { get; private set; } = default !;
    public EntityBase m_Entity { get; private set; } = default !;
    public EntityAttributeBase attribute { get; private set; } = default !;
    public long CurrentHP { get; set; } = default !;
    public long MaxHP { get; set; } = default !;
    public long CurrentBulletNum { get; set; } = default !;
    /// <summary>Counts the shots of a magazine that never empties.</summary>
    public long CurrentBulletNumMany { get; set; } = default !;
    public long MaxBulletNum { get; set; } = default !;
    public float CurrentHpPecent => throw new System.NotImplementedException();
    /// <summary>The speed that it had when it came.</summary>
    public float NormalMoveSpeed { get; private set; } = default !;

    /// <summary>Gives the fighter its attributes, full of health and bullets.</summary>
    public void Init(EntityBase entity, int charID) => throw new System.NotImplementedException();
    public void InitAttribute() => throw new System.NotImplementedException();
    public void InitAfter() => throw new System.NotImplementedException();
    public void DeInit() => throw new System.NotImplementedException();
    public float GetHPPercent() => throw new System.NotImplementedException();
    public float GetBulletNumPercent() => throw new System.NotImplementedException();
    /// <summary>World units a second.</summary>
    public float GetSpeed() => throw new System.NotImplementedException();
    public void UpdateSpeed(float speed) => throw new System.NotImplementedException();
    public bool IsMooveSpeedSlowDown() => throw new System.NotImplementedException();
    public void BulletNumFill() => throw new System.NotImplementedException();
    /// <summary>Changes the magazine; answers by how much. One of a hundred or more never empties.</summary>
    public long ChangeBulletNum(EntityBase? entity, long bullet) => throw new System.NotImplementedException();
}
