using System.Numerics;
using Engine;

namespace Game.Battle;

// SOON: the bodies
public abstract partial class EntityBase
{
    public SceneObject? child { get; set; }
    public SceneObject? Child => child;
    public BodyMask? m_Body { get; set; }
    public HpSlider? m_HPSlider { get; set; }
    public AvatarShadow? Shadow { get; private set; }
    public string HPSliderName { get; set; } = "HPSlider";
    public float HPOffsetY { get; set; } = 100;
    public int DeadEffectId { get; set; } = 2100006;
    public bool AutoRecyleHpSlider { get; set; } = true;
    public string CurModelID { get; private set; } = "";
    public bool IsPayAnimation { get; set; }
    public SceneObject? arrow { get; set; }
    public SceneObject? CantHitTarget { get; set; }
    public SceneObject? HitTarget { get; set; }
    public SceneObject? mWingobj { get; private set; }
    public int NowWingID { get; private set; } = -1;
    public SceneObject? effectGo { get; set; }
    public List<SceneObject> bloodEffectList { get; } = [];
    public string DivideID { get; set; } = "";
    public float HittedV { get; set; }
    public float HittedX { get; protected set; }
    public float HittedY { get; protected set; }
    public float HittedAngle { get; protected set; }
    public Vector3 HittedDirection { get; protected set; }
    public float HittedLastTime { get; protected set; }
    public IReadOnlyDictionary<int, SkillBase> skillsList => throw new NotImplementedException();
    public Dictionary<int, BattleStruct.DeBuffStruct> DebuffList { get; } = [];
    public List<int> RemoveSkillType { get; } = [1, 2, 3, 4, 5, 6, 11, 12, 17];

    public void Init(int id, int skill_lv) => throw new NotImplementedException();
    public virtual void StartInit() => throw new NotImplementedException();
    public virtual void OnInitBefore() => throw new NotImplementedException();
    public virtual void OnInit() => throw new NotImplementedException();
    public virtual void OnDeInit() => throw new NotImplementedException();
    public virtual void OnDeInitLogic() => throw new NotImplementedException();
    public virtual void RemoveMove() => throw new NotImplementedException();
    public virtual void OnDeadBefore() => throw new NotImplementedException();
    public virtual void OnCreated() => throw new NotImplementedException();
    public virtual void ChangeAIAction(int classID) => throw new NotImplementedException();
    public virtual void OnBodyChange() => throw new NotImplementedException();
    public virtual void OnCreateModel() => throw new NotImplementedException();
    public virtual void InitCharacter() => throw new NotImplementedException();
    public virtual void InitWeapon(int WeaponID) => throw new NotImplementedException();
    public virtual void UpdateProcess(float delta) => throw new NotImplementedException();
    public virtual void UpdateFixed(float delta) => throw new NotImplementedException();
    public virtual void OnSetFlying(bool fly) => throw new NotImplementedException();
    public virtual void SetCollider(bool enable) => throw new NotImplementedException();
    public virtual HittedData OnHittedData(HittedData data, bool bulletthrough, float bulletangle) => throw new NotImplementedException();
    public virtual void UpdateHittedTime() => throw new NotImplementedException();
    public virtual bool SetHitted(HittedData data, bool force) => throw new NotImplementedException();
    public virtual Transform? GetHittedMask() => throw new NotImplementedException();
    public virtual void OnTriggerEnterExtra(Collider other) => throw new NotImplementedException();
    public virtual void OnTriggerExitExtra(Collider other) => throw new NotImplementedException();
    public virtual void CollisionEnterExtra(Collider other) => throw new NotImplementedException();
    public virtual void CollisionExitExtra(Collider other) => throw new NotImplementedException();
    public virtual void OnChangeHP(EntityBase? entity, long HP, bool IsTimeOff) => throw new NotImplementedException();
    public virtual void OnChangeBullet(EntityBase? entity, long HP) => throw new NotImplementedException();
    public virtual void DeadCallBack() => throw new NotImplementedException();
    public virtual List<BattleDropData> OnGetGoodList() => throw new NotImplementedException();
    public virtual bool GetCanPositionBy() => throw new NotImplementedException();
    public virtual void OnSetPositionBy(Vector3 pos) => throw new NotImplementedException();
    public virtual long GetBossHP() => throw new NotImplementedException();
    public virtual void WeaponHandUpdate() => throw new NotImplementedException();
    public virtual void OnWeaponHandUpdate() => throw new NotImplementedException();
    public virtual int GetBabyID() => throw new NotImplementedException();
    public virtual void OnDead() => throw new NotImplementedException();

    // Life and death
    public void OnHPCreate() => throw new NotImplementedException();
    public void OnInitAfter() => throw new NotImplementedException();
    public void RecordLastPos() => throw new NotImplementedException();
    public void ServerUpdate() => throw new NotImplementedException();
    public void RenderUpdate(float m_fInterpolation) => throw new NotImplementedException();
    public void DeInit() => throw new NotImplementedException();
    public void DeInitLogic() => throw new NotImplementedException();
    public void DeInitMesh(bool showeffect) => throw new NotImplementedException();
    public void StopMove() => throw new NotImplementedException();
    public void DeadBefore() => throw new NotImplementedException();
    public void UnInstallAllSkills(bool RemoveBattle) => throw new NotImplementedException();

    // Hits
    public void ExcuteCommend<T>(EBattleAction action, in T data) where T : struct => throw new NotImplementedException();
    public T AddController<T>() where T : EntityCtrlBase, new() => throw new NotImplementedException();
    public T? GetController<T>() where T : EntityCtrlBase => throw new NotImplementedException();
    public void RemoveController<T>() where T : EntityCtrlBase => throw new NotImplementedException();
    public HittedData GetHittedData(bool bulletthrough, float bulletangle) => throw new NotImplementedException();
    public HittedData GetHittedData(BulletBase bullet) => throw new NotImplementedException();
    public bool GetCanHitted() => throw new NotImplementedException();
    public bool GetSuperArmor() => throw new NotImplementedException();
    public void SetSuperArmor(bool value) => throw new NotImplementedException();
    public Vector3 GetHittedDirection() => throw new NotImplementedException();
    public void SetCanHit(bool value) => throw new NotImplementedException();
    public void PlaySound(int soundid) => throw new NotImplementedException();
    public void PlayHittedSound() => throw new NotImplementedException();
    public void OnReduceHP(EntityBase? entity, long HP, HitBulletStruct? hit_bulletdata, bool IsTimeOff) => throw new NotImplementedException();
    public void ChangeHPMust(EntityBase? entity, long HP, HitBulletStruct? hit_bulletdata, bool IsTimeOff) => throw new NotImplementedException();
    public long ChangeBulletNum(EntityBase? entity, long bullet, HitBulletStruct? hit_bulletdata) => throw new NotImplementedException();
    public void BulletNumFill() => throw new NotImplementedException();
    public void AddDebuff(int debuffid, int level, int type) => throw new NotImplementedException();
    public void RemoveDebuff(int debuffid) => throw new NotImplementedException();
    public Dictionary<int, BattleStruct.DeBuffStruct> GetDebuffList() => DebuffList;
    public void RemoveBuff(string Attribute) => throw new NotImplementedException();
    public void RemoveSomeBuff() => throw new NotImplementedException();
    public bool HaveBuff(int buff_id) => throw new NotImplementedException();
    public int GetBuffCount(int buff_id) => throw new NotImplementedException();
    public void ExcuteBuffAllDamage(int buff_id, bool is_remove) => throw new NotImplementedException();
    public void RemoveDizzy() => throw new NotImplementedException();
    public void AddUIBuffEffect(string attribute) => throw new NotImplementedException();
    public void RemoveUIBuffEffect(string attribute) => throw new NotImplementedException();
    public void AddConnect(uint objId) => throw new NotImplementedException();
    public void RemoveConnect(uint objId) => throw new NotImplementedException();
    public void RemoveAllConnect() => throw new NotImplementedException();
    public bool IsConnected() => throw new NotImplementedException();
    public bool IsConnected(uint objId) => throw new NotImplementedException();

    // Body and effects
    public void InitWingModel(int WingID) => throw new NotImplementedException();
    public void ShowHP(bool show) => throw new NotImplementedException();
    public void ShowHPLine() => throw new NotImplementedException();
    public void ShowMesh(bool show) => throw new NotImplementedException();
    public bool GetMeshShow() => throw new NotImplementedException();
    public void ShowEntity(bool show) => throw new NotImplementedException();
    public bool GetIsInCamera() => throw new NotImplementedException();
    public int GetCurCharID() => throw new NotImplementedException();
    public bool IsChargeBody() => throw new NotImplementedException();
    public void EntityChangeBody(int CharID, Action<EntityBase>? changeCompleteCallBack = null, float autoResetBodyTime = 0, Action<EntityBase>? autoResetBodyCallBack = null) => throw new NotImplementedException();
    public void ResetToDefauleBody(Action<EntityBase>? changeCompleteCallBack = null) => throw new NotImplementedException();
    public void RestoreEntityBody(int CharID, Action<EntityBase>? changeCompleteCallBack = null) => throw new NotImplementedException();
    public void SetAutoResetBody(float time, Action<EntityBase>? changeCompleteCallBack) => throw new NotImplementedException();
    public void ClearAutoResetBody() => throw new NotImplementedException();
    public void ChangeMainPlayerBody(string modelID, Action<EntityBase>? changeComplete) => throw new NotImplementedException();
    public SceneObject? GetKetNode(int index) => throw new NotImplementedException();
    public SceneObject? GetBulletCreateNode(int index) => throw new NotImplementedException();
    public void GetEffect(int fxId, Action<SceneObject?>? onLoaded = null) => throw new NotImplementedException();
    public void PlayEffect(int fxId, bool useMap = true, SceneObject? fxGo = null, bool playSound = true, Action<SceneObject?>? onLoaded = null) => throw new NotImplementedException();
    public void PlayEffect(int fxId, Vector3 pos, SceneObject? fxGo = null, bool playSound = true, Action<SceneObject?>? onLoaded = null) => throw new NotImplementedException();
    public void PlayEffect(int fxId, Vector3 pos, Quaternion rota, bool useMap = true, SceneObject? fxGo = null, bool playSound = true, Action<SceneObject?>? onLoaded = null) => throw new NotImplementedException();
    public void OnEffectLoaded(Fx_fx beanById, Vector3 pos, Quaternion rota, SceneObject? fxGo, Action<SceneObject?>? onLoaded) => throw new NotImplementedException();
    public void PlayAttrEffect(int fxId, Vector3 pos, Action<SceneObject?>? onLoaded, int skill_lv, int skill_type, params object[] args) => throw new NotImplementedException();
    public SkillAloneAttrGoodBase? GetAttrGood(SceneObject? effectGo, int skill_lv, int skill_type, params object[] args) => throw new NotImplementedException();
    public void EffectCache(SceneObject? o) => throw new NotImplementedException();

    // Colliders, pickups, pets and weapon
    public bool GetColliderEnable() => throw new NotImplementedException();
    public void SetFlying(bool fly) => throw new NotImplementedException();
    public void SetFlyWater(bool fly) => throw new NotImplementedException();
    public void SetFlyStone(bool fly) => throw new NotImplementedException();
    public void SetFlyWall(bool fly) => throw new NotImplementedException();
    public bool GetFlying() => throw new NotImplementedException();
    public bool GetFlyWater() => throw new NotImplementedException();
    public bool GetFlyWall() => throw new NotImplementedException();
    public void SetObstacleCollider(bool value) => throw new NotImplementedException();
    public void SetTrigger(bool value) => throw new NotImplementedException();
    public bool GetTrigger() => throw new NotImplementedException();
    public bool GetColliderTrigger() => throw new NotImplementedException();
    public float GetColliderHeight() => throw new NotImplementedException();
    public float GetCollidersSize() => throw new NotImplementedException();
    public List<Collider>? GetAllColders() => throw new NotImplementedException();
    public void RemoveColliders() => throw new NotImplementedException();
    public void SetBodyScale(float value) => throw new NotImplementedException();
    public void SetCollidersScale(float scale) => throw new NotImplementedException();
    public void GetGoods(int goodid) => throw new NotImplementedException();
    public void BattleInGetGoods(int goodid) => throw new NotImplementedException();
    public void AddBabySkillID(int id) => throw new NotImplementedException();
    public void RemoveBabySkillID(int id) => throw new NotImplementedException();
    public void BabiesClone() => throw new NotImplementedException();
    public void SetBabyArgs(long value) => throw new NotImplementedException();
    public long GetBabyArgs(int index) => throw new NotImplementedException();
    public int GetBabyGroundIndex() => throw new NotImplementedException();
    public Vector3 GetBabyGroundPos(int index) => throw new NotImplementedException();
    public void ChangeWeapon(int WeaponID) => throw new NotImplementedException();
    public void OnWarningEnd() => throw new NotImplementedException();
    public void PlayAttack() => throw new NotImplementedException();

    // Skills
    public void AddSkill(int skillId, int level = 1, int new_skill_id = -1, params object[] args) => throw new NotImplementedException();
    public void AddServerSkill(int skillId, int skill_level, int new_skill_id, params object[] args) => throw new NotImplementedException();
    public void BattleInInitSkill(int skillId, int skill_lv) => throw new NotImplementedException();
    public int GetSkillLevel(int skill_id, int define_level) => throw new NotImplementedException();
    public int GetSkillType(int skill_id, int define_type) => throw new NotImplementedException();
    public SkillBase? GetSkill(int skill_id) => throw new NotImplementedException();
    public bool IsSkillActive(int skill_id) => throw new NotImplementedException();
    public T? TryGetEffect<T>(int skill_id) where T : SkillAloneBase => throw new NotImplementedException();
    public void AddSkillAuto(int skillId, int skill_level, params object[] args) => throw new NotImplementedException();
    public void AddSkillAttribute(int skillId, int skill_level, params object[] args) => throw new NotImplementedException();
    public void AddSkillBaby(int skillId, int skill_level, params object[] args) => throw new NotImplementedException();
    public void AddSkillOverLying(int skillId, int skill_level, params object[] args) => throw new NotImplementedException();
    public void RemoveSkillOverLying(int skillid) => throw new NotImplementedException();
    public void AddArtizanSkillOverLying(IReadOnlyList<int> skillIdList, int skill_level, int SlotIndex, params object[] args) => throw new NotImplementedException();
    public void OnRemoveArtizanSkill(int currentRoomID) => throw new NotImplementedException();
    public void AddSkillTest(int skillId, int skill_level) => throw new NotImplementedException();
    public void RemoveSkill(int skillId) => throw new NotImplementedException();
    public List<int> GetSkillList() => throw new NotImplementedException();
    public List<int> CanRemoveSkillList() => throw new NotImplementedException();
    public bool FilterSkill(int skillid) => throw new NotImplementedException();
    public Dictionary<int, bool> GetSkillDict() => throw new NotImplementedException();
    public void UpdateException() => throw new NotImplementedException();

    // What circles around it
    public void AddRotateFollow(EntityBase follower) => throw new NotImplementedException();
    public void RemoveRotateFollow(EntityBase follower) => throw new NotImplementedException();
    public Vector3 GetRotateFollowPosition(EntityBase follower) => throw new NotImplementedException();
    public void SetRotateFollowIndex(int key, int index) => throw new NotImplementedException();
    public int GetRotateFollowIndex(int key) => throw new NotImplementedException();
    public void AddNewRotateAttribute(SceneObject o) => throw new NotImplementedException();
    public void RemoveRotateAttribute(SceneObject o) => throw new NotImplementedException();
    public void SetAttributeRotate(float rotate, float allangle) => throw new NotImplementedException();
    public void AddNewRotateShield(SceneObject o) => throw new NotImplementedException();
    public void RemoveRotateShield(SceneObject o) => throw new NotImplementedException();
    public void AddNewRotateCommon(SceneObject o) => throw new NotImplementedException();
    public void RemoveRotateCommon(SceneObject o) => throw new NotImplementedException();
    public void AddNewMotionlessObj(SceneObject o) => throw new NotImplementedException();
    public void RemoveMotionlessObj(SceneObject o) => throw new NotImplementedException();
    public void AddNewRotateSword(SceneObject o) => throw new NotImplementedException();
    public void RemoveRotateSword(SceneObject o) => throw new NotImplementedException();
    public void AddNewAzureDragonMark(SceneObject o) => throw new NotImplementedException();
    public void RemoveAzureDragonMark(SceneObject o) => throw new NotImplementedException();
    public void SetRotateActive(bool value) => throw new NotImplementedException();
    public void UpdateAzureDragonMarkEffect() => throw new NotImplementedException();

    // Summoned bodies, division and pushes
    public void CreatePartBody(int partbodyid, Vector3 pos, float time, int skill_lv, Action<EntityPartBodyBase>? onLoaded = null) => throw new NotImplementedException();
    public void CreatePartBody(int partbodyid, Vector3 pos, float time, long attack, int skill_lv, Action<EntityPartBodyBase>? onPartBodyLoaded = null) => throw new NotImplementedException();
    public void OnPartBodyRemove(int partbodyid) => throw new NotImplementedException();
    public void ChangePartBodyMaxNum(int partbodyid, int num) => throw new NotImplementedException();
    public void DivideAction(float x, float z) => throw new NotImplementedException();
    public void SetPositionBy(Vector3 pos, bool IsReset = false) => throw new NotImplementedException();
    public Vector3 GetMoveDistance(Vector3 p) => throw new NotImplementedException();
    public void SelfMoveBy(Vector3 pos) => throw new NotImplementedException();
    public void SetEulerAngles(Vector3 angles) => throw new NotImplementedException();
    public void SetTowerDoor(int idx) => throw new NotImplementedException();
    public void SetForceMoveDirection(Vector3 direction) => throw new NotImplementedException();
    public void ClearForceMoveDirection() => throw new NotImplementedException();
    public bool IsMoving() => throw new NotImplementedException();
    public bool IsLastMonster() => throw new NotImplementedException();

    // States
    public bool VirtualEntity { get; set; }
    public void ImmuneFreeze(bool value) => throw new NotImplementedException();
    public bool GetImmuneFreeze() => throw new NotImplementedException();
    public void ImmuneFear(bool value) => throw new NotImplementedException();
    public bool GetImmuneFear() => throw new NotImplementedException();
    public void ImmunePetrochemical(bool value) => throw new NotImplementedException();
    public bool GetImmunePetrochemical() => throw new NotImplementedException();
    public void ImmuneDizzy(bool value) => throw new NotImplementedException();
    public bool GetImmuneDizzy() => throw new NotImplementedException();
    public void ImmuneTransformation(bool value) => throw new NotImplementedException();
    public bool GetImmuneTransformation() => throw new NotImplementedException();
    public void ImmuneKnockback(bool value) => throw new NotImplementedException();
    public bool GetImmuneKnockback() => throw new NotImplementedException();
    public void ImmuneDisorder(bool value) => throw new NotImplementedException();
    public bool GetImmuneDisorder() => throw new NotImplementedException();
    public void ImmuneBodyHit(bool value) => throw new NotImplementedException();
    public bool GetImmuneBodyHit() => throw new NotImplementedException();
    public void ImmuneTrapHit(bool value) => throw new NotImplementedException();
    public bool GetImmuneTrapHit() => throw new NotImplementedException();
    public void SetInSurfing(bool value) => throw new NotImplementedException();
    public bool GetInSurfing() => throw new NotImplementedException();
    public void ImmuneAllControls(bool enable) => throw new NotImplementedException();
    public bool ImmuneAllControls() => throw new NotImplementedException();
    public void SetContinueHit(float time) => throw new NotImplementedException();
    public void StopContinueHit() => throw new NotImplementedException();
    public void AddElectricExplodeBuff() => throw new NotImplementedException();
    public void PlayElectricExplodeWaringEffect() => throw new NotImplementedException();
    public void CacheElectricExplodeWaringEffect() => throw new NotImplementedException();
    public void UpdateElectirExplodeCD() => throw new NotImplementedException();
    public void AddNetherArmorBuff() => throw new NotImplementedException();
    public void KillSelf(bool showHpChange) => throw new NotImplementedException();
    public void ShowTips(string tip) => throw new NotImplementedException();
    public void ShowTipsByHpChnager(string tip) => throw new NotImplementedException();
    public void ShowTipsByHpChnager(string tip, Color color) => throw new NotImplementedException();
    public void SetNotShowHPMaxChangeTipOnce() => throw new NotImplementedException();
    public void ClearNotShowHPMaxChangeTipCount() => throw new NotImplementedException();
    public void SetHpSliderProcess(long cur, long max, bool isAdd) => throw new NotImplementedException();
    public void AddDelayBullet(uint obj_id, BulletBase bullet) => throw new NotImplementedException();
    public void RemoveDelayBullet(uint obj_id) => throw new NotImplementedException();
    public void ChangeWeaponMat(string path) => throw new NotImplementedException();
    public void ChangeWeaponHandMat(string matPath) => throw new NotImplementedException();
    public void WeaponHandShow(bool value) => throw new NotImplementedException();
    public void WeaponStopGet() => throw new NotImplementedException();
    public int GetSpeedType() => throw new NotImplementedException();
}
