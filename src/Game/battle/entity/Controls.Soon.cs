/*
 * Gives a fighter's walking and aiming, a monster's attacks and the player's combined attributes
 * their callable surface. Nearly every method throws NotImplementedException; what works is the
 * state held in properties, SetCanRotate and SelfAttributeData.AttributeTo. EntityBase drives the
 * two controls at its end: DeInitLogic calls DeInit on the attack control, then on the move
 * control, and later ResetRigidBody on the latter. The derived classes add no members, so they
 * take their behaviour from their bases.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

// SOON: the bodies

/// <summary>Walks a fighter: the stick, the AI, pushes and ice together give its way.</summary>
public class MoveControl
{
    public void Init(EntityBase entity) => throw new NotImplementedException();
    public void Start() => throw new NotImplementedException();
    /// <summary>
    /// StopMove and the fighter's own DeInit both lead to DeInitLogic, so one fighter can get this
    /// call twice. An exception here leaves DeInitLogic at once, before the body, weapon, skills
    /// and controllers are released.
    /// </summary>
    public void DeInit() => throw new NotImplementedException();
    public void RegisterJoyEvent() => throw new NotImplementedException();
    public void RemoveJoyEvent() => throw new NotImplementedException();
    public void OnMoveStart(JoyData data, bool is_server) => throw new NotImplementedException();
    public void OnMoving(JoyData data, bool is_server) => throw new NotImplementedException();
    public void OnMoveEnd(JoyData data, bool is_server) => throw new NotImplementedException();
    public void OnMoveEnd() => throw new NotImplementedException();
    public void OnServerMoveStart(JoyData data) => throw new NotImplementedException();
    public void OnServerMoving(JoyData data) => throw new NotImplementedException();
    public void OnServerMoveEnd(JoyData data) => throw new NotImplementedException();
    public void AIMoveStart(JoyData data) => throw new NotImplementedException();
    public void AIMoving(JoyData data) => throw new NotImplementedException();
    public void AIMoveEnd(JoyData data) => throw new NotImplementedException();
    public void AIMoveEnd() => throw new NotImplementedException();
    public void SetMoving(bool moving) => throw new NotImplementedException();
    public void UpdateProgress(float delta) => throw new NotImplementedException();
    public bool GetMoving() => throw new NotImplementedException();
    public bool MoveByJoy() => throw new NotImplementedException();
    public bool GetOnIce() => throw new NotImplementedException();
    public void SetMoveOnIce(float acceleration, float friction) => throw new NotImplementedException();
    public void SetMoveOnNomalGround() => throw new NotImplementedException();
    public void SetForceMoveDirection(Vector3 force) => throw new NotImplementedException();
    public void ClearForceMoveDirection() => throw new NotImplementedException();
    /// <summary>
    /// Called twice when a fighter dies: DeadCallBack calls it before the death clip starts, and
    /// DeInitLogic calls it again after DeInit. It therefore has to cope with a control that has
    /// already been ended.
    /// </summary>
    public void ResetRigidBody() => throw new NotImplementedException();
    /// <summary>
    /// Leaving out remove_time passes 0, so SetEnableMove(false) and SetEnableMove(false, 0) are
    /// the same call.
    /// </summary>
    public void SetEnableMove(bool enable, float remove_time = 0) => throw new NotImplementedException();
    public Vector3 GetForwardDir() => throw new NotImplementedException();
    public void recordLastPos() => throw new NotImplementedException();
    public void ServerUpdateProcess() => throw new NotImplementedException();
    public void RenderUpdate(float interpolation) => throw new NotImplementedException();
    /// <summary>
    /// This and the virtual methods below are hooks with throwing bodies: a derived class that
    /// doesn't override one, or calls base from its override, gets the exception.
    /// </summary>
    public virtual void OnInit() => throw new NotImplementedException();
    public virtual void OnMoveSpeedUpdate() => throw new NotImplementedException();
    public virtual void MoveStartVirtual() => throw new NotImplementedException();
    public virtual void MoveEndVirtual() => throw new NotImplementedException();
    public virtual void MovingVirtual(JoyData data) => throw new NotImplementedException();
}

public sealed class MoveControlHero : MoveControl;

public sealed class MoveControlHeroAI : MoveControl;

/// <summary>Aims a fighter, and presses and releases its weapon.</summary>
public class AttackControl
{
    /// <summary>
    /// Null until this class assigns it; the null! only silences the compiler. The setter is
    /// private, so derived controls can read the fighter but not replace it.
    /// </summary>
    public EntityBase m_EntityHero { get; private set; } = null!;
    public JoyData m_JoyData;
    /// <summary>
    /// Starts at 270 for a new control. Others can read it, while only this class and its
    /// subclasses can change it.
    /// </summary>
    public float RotateAngle { get; protected set; } = 270;
    public bool CanRotate { get; set; } = true;
    public bool ReLoadBullet { get; set; }
    public void Init(EntityBase entity) => throw new NotImplementedException();
    public void InitData() => throw new NotImplementedException();
    public void Start() => throw new NotImplementedException();
    /// <summary>
    /// Runs in DeInitLogic before the move control ends and before UnInstallWeapon. By then IsInit
    /// is already false, the fighter's pending sequences are cleared and Event_DeInit has been
    /// raised.
    /// </summary>
    public void DeInit() => throw new NotImplementedException();
    public void RegisterJoyEvent() => throw new NotImplementedException();
    public void RemoveJoyEvent() => throw new NotImplementedException();
    public bool CanAttack() => throw new NotImplementedException();
    public void SetCanAttack(bool canAttack) => throw new NotImplementedException();
    public void SetCanRotate(bool value) => CanRotate = value;
    public void OnMoveStart(JoyData data, bool is_server) => throw new NotImplementedException();
    public void OnMoving(JoyData data, bool is_server) => throw new NotImplementedException();
    public void OnMoveEnd(JoyData data, bool is_server) => throw new NotImplementedException();
    public void OnMoveEnd() => throw new NotImplementedException();
    public bool GetAttacking() => throw new NotImplementedException();
    public void ReLoadedButtet() => throw new NotImplementedException();
    /// <summary>
    /// The argument's type picks the overload: RotateHero(90) converts the int to float and lands
    /// here, whereas RotateHero(null) can only bind to the entity version.
    /// </summary>
    public void RotateHero(float angle) => throw new NotImplementedException();
    public void RotateHero(EntityBase? entity) => throw new NotImplementedException();
    public void ServerRotateHero(float angle) => throw new NotImplementedException();
    public void RotateUpdate(EntityBase? target) => throw new NotImplementedException();
    public void SetRotate(float angle) => throw new NotImplementedException();
    public bool RotateOver() => throw new NotImplementedException();
    public float GetCurrentAngle() => throw new NotImplementedException();
    public virtual void OnStart() => throw new NotImplementedException();
    public virtual void OnDestroys() => throw new NotImplementedException();
    public virtual void Reset() => throw new NotImplementedException();
    public virtual void UpdateProgress() => throw new NotImplementedException();
    public virtual void MoveEndCallBack() => throw new NotImplementedException();
}

public sealed class HeroAttackControl : AttackControl;

/// <summary>One attack of a monster; made by name, "EntityAttack" and the weapon's number.</summary>
[Family]
public abstract partial class EntityAttackBase
{
    public void Init(EntityBase entity, int AttackID) => throw new NotImplementedException();
    public void SetRotate(bool value) => throw new NotImplementedException();
    public void SetIsEnd(bool value) => throw new NotImplementedException();
    public bool GetIsEnd() => throw new NotImplementedException();
    public void UnInstall() => throw new NotImplementedException();
}

/// <summary>
/// Can be empty because its abstract base leaves no abstract member to fill in; this class is what
/// makes that base creatable.
/// </summary>
public class EntityAttack : EntityAttackBase;

/// <summary>All that the player brings into a battle, folded into one set of numbers.</summary>
public sealed class SelfAttributeData
{
    /// <summary>
    /// Can be replaced as a whole, though just from inside this class, so read it anew rather than
    /// keeping the object. InGameGold has no setter and stays the same object.
    /// </summary>
    public EntityAttributeBase attribute { get; private set; } = new();
    public EntityAttributeBase.ValueFloatBase InGameGold { get; } = new();
    public void Init(bool is_ui) => throw new NotImplementedException();
    public void SetIsOtherPlayer(bool isOther) => throw new NotImplementedException();
    public void ClearBattle() => throw new NotImplementedException();
    /// <summary>
    /// The second argument decides between the two overloads: Excute(text, 5) widens the int to
    /// long and comes here, Excute(text, true) takes the other, which returns nothing.
    /// </summary>
    public bool Excute(string type, long value) => throw new NotImplementedException();
    public void Excute(string att, bool is_add) => throw new NotImplementedException();
    public float GetUpPercent(int position) => throw new NotImplementedException();
    /// <summary>
    /// Hands target and maxhp on unchanged to the held attribute set. InGameGold is a separate
    /// object and isn't passed along.
    /// </summary>
    public void AttributeTo(EntityAttributeBase target, long maxhp) => attribute.AttributeTo(target, maxhp);
    public void Attribute2LevelUp(EntityData data) => throw new NotImplementedException();
    public void InitHeroLevelAttr() => throw new NotImplementedException();
    public void CompareAttribute(SelfAttributeData other) => throw new NotImplementedException();
    public void InitCardSkill() => throw new NotImplementedException();
    public void InitFashionSkill() => throw new NotImplementedException();
    public void UpdateBabyWakeLevelSkill() => throw new NotImplementedException();
    public void EquipSuit_Skill() => throw new NotImplementedException();
    public void BabySoul_SKill() => throw new NotImplementedException();
    public void InitSeasonSkill() => throw new NotImplementedException();
    public void InitBabies(bool is_combat) => throw new NotImplementedException();
    public void InitTalent() => throw new NotImplementedException();
    public void InitCardPrivilege() => throw new NotImplementedException();
}
