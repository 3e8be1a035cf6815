using System.Numerics;

namespace Game.Battle;

/// <summary>Helpers for hits, bullets and pets.</summary>
public abstract partial class SkillAloneBase
{
    /// <summary>The damage that an attribute text such as "Attack% + 50" stands for.</summary>
    [ForScripts]
    public static long GetAttack(EntityBase? entity, string attribute) =>
        Goods_goods.GetGoodData(attribute) is { } data ? GetAttack(entity, data) : 0;

    [ForScripts]
    public static long GetAttack(EntityBase? entity, Goods_goods.GoodData data) => data.goodType switch
    {
        "Attack" => (long)data.value,
        "Attack%" when entity.Exists() => (long)(data.value * entity.m_EntityData.GetAttackBase() / 100),
        _ => 0,
    };

    /// <summary>Whether a hit comes from the fighter's own weapon.</summary>
    protected bool IsWeaponAttack(in HitStruct data) => data.sourcetype == HitSourceType.eBullet && IsHeldWeapon(data.bulletdata?.weapon);

    /// <inheritdoc cref="IsWeaponAttack"/>
    protected bool IsBulletAttack(HitBulletStruct? data) => data?.bullet is { } bullet && bullet.Exists() && IsHeldWeapon(data.weapon);

    protected virtual bool CanBullet(int id) => Data.GetCanEquipBullet() && m_Entity.m_Weapon?.m_Data?.BulletID == id;

    /// <summary>Makes the object of a pet near the fighter. The callback has to start the pet.</summary>
    protected EntityBabyBase? CreateBaby(int babyID, Action<EntityBabyBase?>? onLoaded)
    {
        EntityBabyBase? baby = null;
        if (!m_Entity.Exists())
            return null;
        GameLogic.EntityGet($"Game/Baby/BabyNode{babyID}", node =>
        {
            if (!m_Entity.IsAlive())
            {
                node.Destroy();
                return;
            }

            var position = m_Entity.position;
            node.Transform.SetParent(GameNode.m_Battle.Transform);
            node.Transform.Position = new(position.X + GameLogic.Random(-2f, 2f), 0, position.Z + GameLogic.Random(-2f, 2f));
            node.Transform.LocalScale = Vector3.One;
            baby = node.GetComponent<EntityBabyBase>();
            onLoaded?.Invoke(baby);
        });
        return baby;
    }

    private bool IsHeldWeapon(Weapon_weapon? weapon) => weapon is not null && m_Entity.m_Weapon?.m_Data?.WeaponID == weapon.WeaponID;
}
