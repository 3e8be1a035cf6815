using System.Numerics;

namespace Game.Battle;

/// <summary>
/// What others can follow: plain delegates, so that raising one costs nothing. They end with the fighter. A listener that ends
/// earlier removes its handler itself.
/// </summary>
public abstract partial class EntityBase
{
    // Its life
    public Action<EntityBase>? Event_DeInit; // its logic ends
    public Action<SceneObject>? OnModeLoaded;
    public Action? OnMainPlayerInitComplete; // it is complete
    public Action? OnWillDead; // no health is left
    public Action? OnRebornEntity;
    public Action<int>? OnLevelUp;
    public Action? AfterSoldierUpSolder;

    // Moves
    public Action<bool>? OnMoveEvent; // starts or stands
    public Action? Event_OnFlash; // jumped to another place
    public Action<Vector3>? Event_PositionBy; // by how much it was moved
    public Action<Collider>? OnTrigger;

    // Health, magazine and shields
    public Action<long, long, float, long>? OnChangeHPAction; // current, most, their ratio, the change
    public Action<long, long>? OnMaxHpUpdate; // before, now
    public Action<long, long>? OnMaxBulletUpdate; // before, now
    public Action<long, long, long>? OnChangeBulletNumAction; // current, most, the change
    public Action? OnFullHP;
    public Action? OnBulletNone;
    public Action<long>? Shield_CountAction;
    public Action<long>? Shield_ValueAction;
    public Action<HitStruct, long>? OnShieldAbsorption;
    public Action<int, long>? OnShieldAbsorptionValueUpdate; // the shield, or -1 for a hit

    // Hits that it takes
    public Action<EntityBase?, long, HitStruct>? OnHitted;
    public Action<bool>? OnPlayHittedAction;
    public Action? OnMiss;
    public Func<bool>? TryProtect; // a skill's own protection may take the hit
    public Action? OnBlocked; // a buff that blocks hits has taken one

    // Hits that it deals, with their target
    public Action? Event_OnAttack;
    public Action<EntityBase, Vector3, HitBulletStruct?>? OnHitAction; // the target's health has changed
    public Action<EntityBase, long, HitStruct>? OnHitTarget;
    public Action<EntityBase, long, HitStruct>? OnHitBullet;
    public Action<EntityBase>? OnCritStrikes; // before shields
    public Action<long, EntityBase>? OnCrit;
    public Action<EntityBase>? OnLight45;
    public Action<EntityBase>? OnThunder;
    public Action<EntityBase>? OnThunderFire;
    public Action<EntityBase>? OnSawtooth;
    public Action<EntityBase>? OnBoundary;
    public Action<EntityBase>? OnBrokenBullet;
    public Action<EntityBase>? OnGodSpear;
    public Action<int>? OnBullet;
    public Action<int>? OnBulletOnceRmove;

    // Deaths
    public Action<EntityBase>? OnKillTarget;
    public Action<EntityBase>? OnMonsterDeadAction;
    public Action<EntityBase>? OnMonsterDead;
    public Action<EntityBase>? OnRaceKill; // also kills by pets, and of fighters that burst into others; called before the room ends
    public Action<EntityBase, Vector3>? OnKillAction; // the target, and where the last hit pushed it
    public Action<EntityBase>? OnEntityWillDead; // only raised on the hero: anybody is about to die

    // Skills, buffs and pets
    public Action<int>? OnSkillAction;
    public Action? OnSkillActionEnd;
    public Action<object[]>? OnSkillEventAction;
    public Action<int, object[]>? OnComponentEventAction;
    public Action<EntityBase, int, bool>? OnBuffUpdate; // the buff, and whether it has come or gone
    public Action<int, int, int, float>? OnEquipSkillBuffUpdate;
    public Action<int>? OnEquipSkillBuffRemove;
    public Action<bool>? OnDizzy;
    public Action<EntityBase, int, bool>? OnMonsterDizzy;
    public Action<EntityBabyBase>? OnAddBaby;
    public Action<EntityBabyBase>? OnRemoveBaby;

    // The hero's way through the rooms
    public Action? OnMissAngel;
    public Action? OnMissDemon;
    public Action? OnMissShop;
    public Action? OnInBossRoom;
    public Action? OnCurrentyUpdate;
    public Action<long>? OnTalentAdd;
    public Action<long>? OnPetFoodAdd;
    public Action<long>? OnSmithStoneAdd;
    public Action<long>? OnStoneMoneyAdd;
}
