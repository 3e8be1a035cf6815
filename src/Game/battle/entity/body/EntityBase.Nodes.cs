namespace Game.Battle;

/// <summary>The places on a body that rows of effects name by number.</summary>
public enum KeyNode
{
    Body = 1,
    EffectMask = 2,
    HPMask = 3,
    FootMask = 4,
    HeadMask = 5,
    BulletHitMask = 6,
    HPSlider = 7,
    Entity = 8,
    LeftWeapon = 9,
    RightWeapon = 10,
}

public abstract partial class EntityBase
{
    public Transform? GetKetNode(int index) => GetKetNode(m_Body, index);

    public Transform? GetKetNode(BodyMask? body, int index) => (KeyNode)index switch
    {
        KeyNode.HPSlider => m_HPSlider.Exists() ? m_HPSlider.Transform : null,
        KeyNode.Entity => IsInit ? Transform : null,
        _ when body is null => null,
        KeyNode.Body => body.Body,
        KeyNode.EffectMask => body.EffectMask,
        KeyNode.HPMask => body.HPMask,
        KeyNode.FootMask => body.FootMask,
        KeyNode.HeadMask => body.HeadMask,
        KeyNode.BulletHitMask => body.BulletHitMask ?? Transform,
        KeyNode.LeftWeapon => body.LeftWeapon,
        KeyNode.RightWeapon => body.RightWeapon,
        _ => null,
    };

    /// <summary>The node that bullets start from, by the number in the row of a weapon. From 10 on the body has nodes of its own.</summary>
    public Transform? GetBulletCreateNode(int index)
    {
        if (m_Body is null)
            return null;
        return index switch
        {
            1 => m_Body.FootMask,
            2 => Transform,
            >= 10 => m_Body.GetBullet(index - 10),
            _ => m_Body.LeftBullet,
        };
    }
}
