// SOON: what is being written here, so that others can name it.
using System.Numerics;
using Engine;
using ClipPlayer = Engine.Models.ClipPlayer;
using Game.Core;
using Game.Save;
using Qel.Util;
using static Game.Battle.RoomGenerateBase;

namespace Game.Battle;

public sealed partial class MapCreator
{
    public bool RandomCallSide(EntityBase entity, int range, out float endx, out float endz) => throw new NotImplementedException();
    public bool RandomCallSide(EntityBase entity, int radiusmin, int radiusmax, out float endx, out float endz) => throw new NotImplementedException();
    public bool GetCanCall(EntityBase entity, int radiusmin, int radiusmax) => throw new NotImplementedException();
    public void CallPositionRecover(Vector3 pos) => throw new NotImplementedException();
    public void SetDrop(bool canDrop) => throw new NotImplementedException();
    public bool CanDrop() => throw new NotImplementedException();
    public void AddTurnTableGold(int value) => throw new NotImplementedException();
    public void AddBossLevelGold(int value) => throw new NotImplementedException();
    public void AddBabyLevelGold(int value) => throw new NotImplementedException();
    public int GetTurnTableGold() => throw new NotImplementedException();
    public float GetBossLevelGold() => throw new NotImplementedException();
    public float GetBabyLevelGold() => throw new NotImplementedException();
    public void CreateDropGold() => throw new NotImplementedException();
    public int GetExtrasGoldNum(int key, int value) => throw new NotImplementedException();
    public int GetExtrasGoldNum2(int key, int value) => throw new NotImplementedException();
    public List<BattleDropData> AddDropGrod(List<BattleDropData> list, int type, int goldNum) => throw new NotImplementedException();
    public void ShowDropMoneyChange(int CurrencyType) => throw new NotImplementedException();
    public int DropPosX(int rand_min, int rand_max) => throw new NotImplementedException();
    public int DropPosY(int rand_min, int rand_max) => throw new NotImplementedException();
    public int DropPosXNew(EntityBase? entity, int rand_min, int rand_max) => throw new NotImplementedException();
    public int DropPosYNew(EntityBase? entity, int rand_min, int rand_max) => throw new NotImplementedException();
    public void DropSkillChoose() => throw new NotImplementedException();
    public void AddDropSkill(int skillID) => throw new NotImplementedException();
    public int GetDropSkillID() => throw new NotImplementedException();
    public void ShowDropSkill(int skillID) => throw new NotImplementedException();
    public bool CanDropSkill() => throw new NotImplementedException();
    public void CreateWizardDrop() => throw new NotImplementedException();
    public void CreateWizardDrop(int dropGoodID, bool isRandom, bool is_create) => throw new NotImplementedException();
    public void AbsorbRecoverHP() => throw new NotImplementedException();
    public void DoHeroReborn() => throw new NotImplementedException();
    public void OpenCurrencyPanel() => throw new NotImplementedException();
    public void CloseCurrency() => throw new NotImplementedException();
    public void InitElementData(int id) => throw new NotImplementedException();
    public int GetRandomElementID(int elementid) => throw new NotImplementedException();
    public void GetRandomElement(int elementid, SceneObject pictures) => throw new NotImplementedException();
    public void GetElementShadow(int elementid, SceneObject pictures) => throw new NotImplementedException();
    public bool GetCanEliteSkill() => throw new NotImplementedException();
    public void InitHeroMode() => throw new NotImplementedException();
    public int GeEliteId() => throw new NotImplementedException();
    public bool heromode_can_add(int entityid) => throw new NotImplementedException();
    public bool heromode_can_add(int skillid, int entityid) => throw new NotImplementedException();
    public bool heromode_is_elite(int entityid) => throw new NotImplementedException();
    public int mRoomConfigID { get; set; } = -1;
    public int mRoomChildID { get; set; } = -1;
    public bool MapHaveBoss { get; set; }
    public bool IsBossRoom() => throw new NotImplementedException();
    public bool IsLeaderRoom() => throw new NotImplementedException();
    public bool IsOpenDoor() => throw new NotImplementedException();
    public bool IsWizardRoom() => throw new NotImplementedException();
    public bool IsTowerRoom() => throw new NotImplementedException();
    public bool IsTargetRoom() => throw new NotImplementedException();
    public bool CanTowerDoor() => throw new NotImplementedException();
    public Level_main? GetLevel_main() => throw new NotImplementedException();
    public Level_main? GetLevelmain2() => throw new NotImplementedException();
    public SceneObject? GetBattleTrans() => throw new NotImplementedException();
    public bool gotonextdoor_canopen() => throw new NotImplementedException();
    public bool TryCreateEvents() => throw new NotImplementedException();
    public void TryOtherEvents(SceneObject curGood) => throw new NotImplementedException();
    public int GetRoomGodType() => throw new NotImplementedException();
    public void DestoryTower() => throw new NotImplementedException();
    public void ShowTowerResult(bool success, bool lastMap) => throw new NotImplementedException();
    public void CloseTowerUI() => throw new NotImplementedException();
    public bool IsEmpty(int x, int y) => throw new NotImplementedException();
    public bool IsEmpty(RoomCell v) => throw new NotImplementedException();
    public bool IsEmpty(bool flystone, bool flywater, int x, int y) => throw new NotImplementedException();
    public bool IsXMiddle(int x) => throw new NotImplementedException();
    public bool IsYMiddle(int y) => throw new NotImplementedException();
    public RoomCell GetRoomXYInside(Vector3 pos) => throw new NotImplementedException();
    public RoomCell GetBornPos(int idx) => throw new NotImplementedException();
    public Vector3 GetTargetPos() => throw new NotImplementedException();
    public bool ExcuteRelativeDirection(RoomCell from, RoomCell to, out RoomCell dir, bool fly) => throw new NotImplementedException();
    public List<RoomCell> GetEmptyPositionList(bool useMonsterPos = false) => throw new NotImplementedException();
    public List<RoomCell> GetNearEmptyList(Vector3 pos, out RoomCell GoldsCenter, int radius, int space_radius) => throw new NotImplementedException();
    public List<RoomCell> GetHorizontalEmpty(EntityBase entity) => throw new NotImplementedException();
    public List<RoomCell> GetHorizontalEmpty(Vector3 pos) => throw new NotImplementedException();
    public List<RoomCell> GetVerticalEmpty(EntityBase entity) => throw new NotImplementedException();
    public List<RoomCell> GetVerticalEmpty(Vector3 pos) => throw new NotImplementedException();
    public List<RoomCell> GetRoundEmpty(Vector3 pos, int size) => throw new NotImplementedException();
    public List<RoomCell> GetRoundFly(Vector3 pos, int size) => throw new NotImplementedException();
    public List<RoomCell> GetRoundSideEmpty(int[,]? rects, Vector3 pos, int size) => throw new NotImplementedException();
    public bool GetNearestEmpty(RoomCell vInt, int count, out RoomCell v) => throw new NotImplementedException();
    public RoomCell GetNearestEmpty(RoomCell vInt) => throw new NotImplementedException();
    public const int TrapMustBegin = 2000;
    public const int TrapUpStart = 2001;
    public const int TrapUpEnd = 2002;
    public const int TrapDownStart = 2003;
    public const int TrapDownEnd = 2004;
    public const int TrapLeftStart = 2005;
    public const int TrapLeftEnd = 2006;
    public const int TrapRightStart = 2007;
    public const int TrapRightEnd = 2008;
    public const int TrapMustEnd = 2999;
    public const int Good_StoneID = 1001;
    public const int WaterID = 1006;
    public const int Good_GrassID = 1007;
    public const int Good_FenceID = 1008;
    public const int Good_WoodID = 1009;
    public List<SceneObject> mGoodsList { get; } = [];
    public List<SceneObject> mFoodsList { get; } = [];
    public Goods_goods? GetGoods(int GoodsID) => throw new NotImplementedException();
    public int GetNewID(int GoodsID) => throw new NotImplementedException();
    public bool IsShield(int GoodsID) => throw new NotImplementedException();
    public bool IsTreasure(int GoodsID) => throw new NotImplementedException();
    public void CreateAllGoods() => throw new NotImplementedException();
    public void CreateOneGoods(int GoodsID, int x, int y, bool isWorld, int idx) => throw new NotImplementedException();
    public void ServerCreateOneGoods(int GoodsID, int x, int y) => throw new NotImplementedException();
    public void CreateGoodNotTrap(int GoodsID, int x, int y) => throw new NotImplementedException();
    public void CreateGoodExtra(int GoodsID, int x, int y) => throw new NotImplementedException();
    public void CreateGood(int GoodsID, int x, int y, Action<SceneObject>? onLoaded = null) => throw new NotImplementedException();
    public void CreateGoodExtraEx(int GoodsID, int x, int y, int offsetx, int offsety, bool is_walk, bool is_create) => throw new NotImplementedException();
    public void CreateFood(string path, Action<SceneObject> onLoaded) => throw new NotImplementedException();
    public void CreateRandomGoods() => throw new NotImplementedException();
    public void CreateDropGood(int dropGoodID) => throw new NotImplementedException();
    public void RemoveGoods(SceneObject o) => throw new NotImplementedException();
    public void RemoveGoodsList(SceneObject o) => throw new NotImplementedException();
    public void ClearCurrentyGoods() => throw new NotImplementedException();
    public void ClearCurrentyFoods() => throw new NotImplementedException();
    public void RemoveCurrentyFoods(SceneObject o) => throw new NotImplementedException();
    public enum MapGoodType
    {
        Empty = 0,
        Goods = 1,
        Goods2 = 2,
        LightGoods = 3,
        Soldier = 4,
        Boss = 5,
        Born = 6,
        Target = 7,
        PlayerBorn = 8,
        Event = 9,
        Tower = 10,
        Collection = 11,
    }
    public int width { get; private set; } = 43;
    public int height { get; private set; } = 29;
    public int[,]? tiledata { get; private set; }
    public int[,]? overlaydata { get; private set; }
    public int[,]? RoomRealRect { get; private set; }
    public int[,]? findpathRect { get; private set; }
    public int[,]? mCallRect { get; private set; }
    public TMXGoodsData[,]? TmxGoodsList { get; private set; }
    public List<TMXGoodsData> bornGoods { get; } = [];
    public TMXGoodsData? targetGoods { get; private set; }
    public TMXGoodsData? playerGoods { get; private set; }
    public static MapGoodType GetGoodType(int goodid) => throw new NotImplementedException();
    public static bool IsMonster(int goodsid) => throw new NotImplementedException();
    public bool HaveTmx(int tmxid) => throw new NotImplementedException();
    public int GetGoodID(int i, int j) => throw new NotImplementedException();
    public int[,]? GetRects() => throw new NotImplementedException();
    public int[,]? GetFindPathRect() => throw new NotImplementedException();
    public TMXGoodsData? GetTmxGoodsList(int x, int y) => throw new NotImplementedException();
    public void readTile() => throw new NotImplementedException();
    public void readTileMap() => throw new NotImplementedException();
    public int[,]? readTileMonster() => throw new NotImplementedException();
    public void initRoomRealRectGoods() => throw new NotImplementedException();
    public void initHero() => throw new NotImplementedException();
    public int entityCount { get; set; }
    public sealed class CreateData
    {
        public EntityBase? parent; // who splits or summons it
        public int entityid;
        public RoomCell v;
        public float x;
        public float y; // along z
        public bool m_bElite;
        public bool bDivide;
        public bool bCall;
        public bool bShield;
        public bool bTreasure;
        public int CallBackIndex = -1;
        public int m_DoorIndex = -1;
        public int m_idx;

        /// <summary>The template of its body.</summary>
        public string path => throw new NotImplementedException();
    }
    public void CreateEntityOneWorld(CreateData data, Action<EntityBase>? callback) => throw new NotImplementedException();
    public void ServerCreateEntityOneWorld(CreateData data) => throw new NotImplementedException();
    public void CreateEntity(CreateData data, Action<EntityBase> callback) => throw new NotImplementedException();
    public int GetCreateCallBackIndex() => throw new NotImplementedException();
    public void CreateEntityCall(int entityid, float x, float y, Action<EntityMonsterBase?>? callback, bool shield = false) => throw new NotImplementedException();
    public void CreateDivideEntity(EntityBase parent, int entityid, float x, float y, Action<EntityBase>? callback) => throw new NotImplementedException();
    public int GetInCreateEntityCount() => throw new NotImplementedException();
    public void ResetInCreateEntityCount() => throw new NotImplementedException();
    public Vector2 CombineOffset { get; private set; }
    public bool IsValid(int x, int y) => throw new NotImplementedException();
    public bool IsValid(RoomCell v) => throw new NotImplementedException();
    public RoomCell GetRoomXY(Vector3 pos) => throw new NotImplementedException();
    public RoomCell GetRoomXY(float x, float z) => throw new NotImplementedException();
    public Vector3 GetWorldPositionUnscale(int x, int y) => throw new NotImplementedException();
    public Vector3 GetWorldPositionUnscale(RoomCell v) => throw new NotImplementedException();
    public Vector3 GetWorldPosition(int x, int y) => throw new NotImplementedException();
    public Vector3 GetWorldPosition(RoomCell v) => throw new NotImplementedException();
    public Vector3 GetMapPos(Vector3 pos, float offset) => throw new NotImplementedException();
    public RoomCell GetRanEmptyPos(float maxradius, float minradius) => throw new NotImplementedException();
    public RoomCell GetRanEmptyPos(List<RoomCell> cells, Vector3 selfPos, float maxradius, float minradius, int count) => throw new NotImplementedException();
    public RoomCell GetRanPos(bool flag) => throw new NotImplementedException();
    public RoomCell GetRanPos(List<RoomCell> cells, Vector3 selfPos, int minradius, int count) => throw new NotImplementedException();
    public void RandomItem(Vector3 pos, int range, out float endx, out float endz) => throw new NotImplementedException();
    public void RandomItem(Vector3 pos, int range, out int x, out int z) => throw new NotImplementedException();
    public void RandomItem(EntityBase? entity, int range, out float endx, out float endz) => throw new NotImplementedException();
    public void RandomFly(EntityBase? entity, int range, out float endx, out float endz) => throw new NotImplementedException();
    public void RandomItemSide(EntityBase? entity, int range, out float endx, out float endz) => throw new NotImplementedException();
    public RoomCell RandomItemSide(EntityBase entity, int size) => throw new NotImplementedException();
    public RoomCell RandomItemSidePos(Vector3 pos, int size) => throw new NotImplementedException();
    public RoomCell RandomItemSides(EntityBase entity, int rangemin, int rangemax, bool auto_add_range) => throw new NotImplementedException();
    public void RandomItemSides(EntityBase entity, int rangemin, int rangemax, out float endx, out float endz, bool auto_add_range) => throw new NotImplementedException();
    public bool RandomItemLine(EntityBase entity, bool dir, int rangemin, int rangemax, out float endx, out float endz) => throw new NotImplementedException();
    public bool RandomItemLine(Vector3 pos, bool dir, int rangemin, int rangemax, out float endx, out float endz) => throw new NotImplementedException();
    public List<Vector3> GetRoundNotSame(Vector3 selfwordpos, int range, int count) => throw new NotImplementedException();
    public bool GetRoundNotSame_CheckSame(List<Vector3> places, float x, float z) => throw new NotImplementedException();
    public Vector3 RandomOutPosition() => throw new NotImplementedException();
    public List<Vector3> RandomOutPositions(int count) => throw new NotImplementedException();
    public bool ishave(List<Vector3> places, Vector3 place) => throw new NotImplementedException();
    public Vector3 RandomPosition() => throw new NotImplementedException();
    public Vector3 RandomPosition(int area) => throw new NotImplementedException();
    public Vector3 RandomPositionRange(EntityBase? entity, int range) => throw new NotImplementedException();
    public RoomCell RandomRoomXY() => throw new NotImplementedException();
    public int TreasureIdx { get; set; }
    public int GetTotalMonster() => throw new NotImplementedException();
    public void CreateRanMonster() => throw new NotImplementedException();
    public void CreateMonster(int count, bool flag, int idx, float order) => throw new NotImplementedException();
    public void CreateTowerMonster() => throw new NotImplementedException();
    public void CreateTimeMonster() => throw new NotImplementedException();
    public void CreateWaveMonster() => throw new NotImplementedException();
    public void CreateTreasureMonster() => throw new NotImplementedException();
    public void UpdateTreasureMonster(int treasure_id) => throw new NotImplementedException();
    public void TryAutoCreateMonster() => throw new NotImplementedException();
    public void StopMonstrMove() => throw new NotImplementedException();
    public void DelayCreateMonster(int GoodsID, int x, int y, bool isWorld, int idx) => throw new NotImplementedException();
    public void CreateBornEffect(RoomCell pos) => throw new NotImplementedException();
    public void PlayRanEffect(int fxID) => throw new NotImplementedException();
    public void DestoryRanEffect() => throw new NotImplementedException();
    public List<RoomCell> GetCreatePositionList() => throw new NotImplementedException();
    public Level_monsterMain? ranMonsterData { get; private set; }
    public bool isRanMonster { get; private set; }
    public void readRanMonsterData() => throw new NotImplementedException();
    public Level_monsterMain? GetRanMonsterData() => throw new NotImplementedException();
    public int GetSkillSurvialTime() => throw new NotImplementedException();
    public int GetSurvialTime(int SurvialTime) => throw new NotImplementedException();
    public bool IsSkillSurvialTime() => throw new NotImplementedException();
    public int lastRoomID { get; set; } = -1;
    public bool NotReSetRoom { get; set; }
    public bool NotReSetGodWish { get; set; }
    public int m_RefreshIndex { get; set; } = -1;
    public int opendoorNum { get; set; } = -1;
    public bool isContinue { get; set; }
    public bool isContinue2 { get; set; }
    public int TreasureChildID { get; set; }
    public int WizardChildID { get; set; }
    public void ClearLevelData() => throw new NotImplementedException();
    public Level_main? GetLevelData(int hero_mode, int week_id, int StageID, int ChildID) => throw new NotImplementedException();
    public RoomType CheckRoomType(int hero_mode, int week_id, int StageID, int ChildID) => throw new NotImplementedException();
    public bool CheckCanRan(Transfer t) => throw new NotImplementedException();
    public bool CheckSpecialRoom(bool update_data) => throw new NotImplementedException();
    public bool IsSpecialRoom() => throw new NotImplementedException();
    public bool IsTrapMap() => throw new NotImplementedException();
    public Sound_sound? GetRoomSound() => throw new NotImplementedException();
    public string GetRoomName(int index) => throw new NotImplementedException();
    public string GetRoomIcon(int index) => throw new NotImplementedException();
    public string GetRoomBgIcon(int index) => throw new NotImplementedException();
    public string GetBgIconByType(int type) => throw new NotImplementedException();
    public void PreLoadGoods(int GoodsID) => throw new NotImplementedException();
    public void PreLoadEntity(int entityid) => throw new NotImplementedException();
    public string GetBodyString(string value) => throw new NotImplementedException();
    public void NotOnceEvent() => throw new NotImplementedException();
    public void SetLimitRoomHit(bool hit) => throw new NotImplementedException();
    public bool IsLightRoom() => throw new NotImplementedException();
    public void CreateLight() => throw new NotImplementedException();
    public void ClearLightRoom() => throw new NotImplementedException();
    public void RemoveLightBuff() => throw new NotImplementedException();
    public int GetLightBuffID() => throw new NotImplementedException();
    public int SeasonRoomType => throw new NotImplementedException();
    public int HuntingType => throw new NotImplementedException();
    public int HuntingRoomID => throw new NotImplementedException();
    public int SeasonSkillType => throw new NotImplementedException();
    public int SeasonSkillCid => throw new NotImplementedException();
    public void StartHunting() => throw new NotImplementedException();
    public bool IsHuntingRoom() => throw new NotImplementedException();
    public bool CanHuntingOpen() => throw new NotImplementedException();
    public void SetHuntingOpen(bool open) => throw new NotImplementedException();
    public bool IsContinueHunting() => throw new NotImplementedException();
    public void ContinueHunting() => throw new NotImplementedException();
    public void CreateHunting() => throw new NotImplementedException();
    public void ClearHuntingRoom(bool isEnd) => throw new NotImplementedException();
    public void UpdateHuntingRoomIndex() => throw new NotImplementedException();
    public int[] GetGodTypes() => throw new NotImplementedException();
    public void ShowSeasonModel(bool bStart, bool bSuccess, int showType) => throw new NotImplementedException();
    public bool IsTreasureRoom() => throw new NotImplementedException();
    public int GetTreasureRoomChildID() => throw new NotImplementedException();
    public void UpdateCollection(int id) => throw new NotImplementedException();
    public int GetCollectionID() => throw new NotImplementedException();
    public void InitImmortal() => throw new NotImplementedException();
    public bool IsImmortalState() => throw new NotImplementedException();
    public void ShowImmortalModel(bool bStart, bool bSuccess, int showType) => throw new NotImplementedException();
    public void InitHellBoxData() => throw new NotImplementedException();
    public bool HaveHellBox() => throw new NotImplementedException();
    public void CreateBox() => throw new NotImplementedException();
    public bool IsHellBoxFighting() => throw new NotImplementedException();
    public void InitWonderful() => throw new NotImplementedException();
    public bool IsWonderfulFight() => throw new NotImplementedException();
    public void Bomberman_Init() => throw new NotImplementedException();
    public bool Bomberman_is_empty(Vector3 pos) => throw new NotImplementedException();
    public void DealTrap() => throw new NotImplementedException();
    public int FindTrapUpEnd(int x, int y, int find_id) => throw new NotImplementedException();
    public int FindTrapDownEnd(int x, int y, int find_id) => throw new NotImplementedException();
    public int FindTrapLeftEnd(int x, int y, int find_id) => throw new NotImplementedException();
    public int FindTrapRightEnd(int x, int y, int find_id) => throw new NotImplementedException();
    public void DealWater() => throw new NotImplementedException();
    public bool IsWater(int x, int y) => throw new NotImplementedException();
    public bool GetStage3MiddleWater() => throw new NotImplementedException();
    public void CreateWater(int x, int y, int weater_id) => throw new NotImplementedException();
    public int water_checkround(int x, int y) => throw new NotImplementedException();
    public int GetWaterID(bool[,] checks) => throw new NotImplementedException();
    public int checkwaterid(string s) => throw new NotImplementedException();
    public void water_test() => throw new NotImplementedException();
    public void water_test(bool[,] checks, int index) => throw new NotImplementedException();
    public bool water_test_iswater(bool[,] checks, int x, int y) => throw new NotImplementedException();
    public int max_wave => throw new NotImplementedException();
    public int GetWaveNum() => throw new NotImplementedException();
    public bool IsWaveRoom() => throw new NotImplementedException();
    public bool IsTimeRoom() => throw new NotImplementedException();
    public bool IsTimeRoomForTable() => throw new NotImplementedException();
    public bool IsTimeOver() => throw new NotImplementedException();
    public void waveroom_init() => throw new NotImplementedException();
    public void waveroom_battlecache_init() => throw new NotImplementedException();
    public void waveroom_killseq() => throw new NotImplementedException();
    public void waveroom_deinit() => throw new NotImplementedException();
    public void waveroom_currentwave_clear() => throw new NotImplementedException();
    public bool waveroom_is_clear() => throw new NotImplementedException();
    public void send_ui(int time, bool isTimeMode, bool showui) => throw new NotImplementedException();
    public sealed class Transfer
    {
        public RoomControlBase? roomctrl;
        public Room? room;
        public int stageid;
        public int roomid;
        public int week_id;
        public int resourcesid;
        public int tmxid;
        public bool delay; // a wave: its monsters are announced before they come
        public bool isuseKey;
        public bool isInitMap;
        public bool isHunting;
        public RoomType roomtype;
        public int HeroMode;

        public override string ToString() => $"RoomID:{roomid}, Res:{resourcesid}, TmxID:{tmxid}, Delay:{delay}, RoomType:{roomtype}";
    }
    public Transfer? mTransfer { get; private set; }
    public int stageid { get; private set; }
    public int roomid { get; private set; }
    public int week_id { get; private set; }
    public int MapID { get; private set; }
    public RoomType mRoomType { get; private set; }
    public RoomControlBase? mRoomCtrl { get; private set; }
    public int RoomID => throw new NotImplementedException();
    public int StagetID => throw new NotImplementedException();
    public SequencePool SequencePool { get; } = new();
    public Action? Event_Button1101 { get; set; }
    public void CreateMap(Transfer t) => throw new NotImplementedException();
    public void Deinit() => throw new NotImplementedException();
    public void ClearGoods() => throw new NotImplementedException();
}
public abstract partial class RoomGenerateBase
{
    public void GotoNextDoor(string doorName, bool isWizard, Action? onEnd, bool isTreasure) => throw new NotImplementedException();
    public SceneObject? CreateMapObject(int resourcesid, Action<SceneObject> onLoaded) => throw new NotImplementedException();
    public static void CacheMap(SceneObject? o) => throw new NotImplementedException();
    public static void PreloadMap(int id) => throw new NotImplementedException();
    public void AddGuildToMap(SceneObject o) => throw new NotImplementedException();
    public void SetSelfPosition(string doorName, Room room) => throw new NotImplementedException();
    public void UpdateBattleIn() => throw new NotImplementedException();
    protected const string LeftDoor = "leftdoor";
    protected const string RightDoor = "rightdoor";
    public void EnterDoor(string doorName, bool isEndGuide = false) => throw new NotImplementedException();
    public void EnterTreasureRoom() => throw new NotImplementedException();
    public void EnterWizArdRoom() => throw new NotImplementedException();
    public virtual bool CanOpenDoor() => throw new NotImplementedException();
    public virtual void CheckOpenDoor() => throw new NotImplementedException();
    public void TryOpenDoor() => throw new NotImplementedException();
    public void OpenDoor() => throw new NotImplementedException();
    public void OpenDoorDelay(float delay, bool IsNeedAddTime = false) => throw new NotImplementedException();
    public void OpenDoorAction() => throw new NotImplementedException();
    public void OpenDoorAction2() => throw new NotImplementedException();
    public void OpenDoorAction3() => throw new NotImplementedException();
    public void OpenTreasureMapDoor(float delay) => throw new NotImplementedException();
    public void SetAbsorb() => throw new NotImplementedException();
    protected virtual void RoomOpenDoor(int doorNum) => throw new NotImplementedException();
    protected virtual void OnOpenDoor() => throw new NotImplementedException();
    public bool IsLastMap() => throw new NotImplementedException();
    public bool IsXuZhangMap() => throw new NotImplementedException();
    public bool IsHuntingEnd() => throw new NotImplementedException();
    public void OnCheckCreateEvents() => throw new NotImplementedException();
    public void CreateProxy() => throw new NotImplementedException();
    public void CreateWizardProxy() => throw new NotImplementedException();
    public void CreateVideoProxy(Action CallAction) => throw new NotImplementedException();
    public void RetrieveProxy() => throw new NotImplementedException();
    public bool IsNeedShowZongShi() => throw new NotImplementedException();
    public bool IsNeedShowLuckDraw() => throw new NotImplementedException();
    public void ShowBossDeadEvent() => throw new NotImplementedException();
    public bool IsSignRoom() => throw new NotImplementedException();
    public void SendEvent(string eventName, object? data = null) => throw new NotImplementedException();
    public object? GetEvent(string eventName, object? data = null) => throw new NotImplementedException();
    public void MonsterDead(EntityBase entity) => throw new NotImplementedException();
    public void PlayerHitted(long changehp) => throw new NotImplementedException();
    public void SendGameEnd(bool isWin) => throw new NotImplementedException();
    public void ShowGameOver(float delay) => throw new NotImplementedException();
    public void OpenLevelUpPanel() => throw new NotImplementedException();
    protected virtual void OnMonsterDead(EntityBase entity) => throw new NotImplementedException();
    protected virtual void OnPlayerHitted(long changehp) => throw new NotImplementedException();
    protected virtual void OnReceiveEvent(string eventName, object? data) => throw new NotImplementedException();
    protected virtual object? OnGetEvent(string eventName, object? data) => throw new NotImplementedException();
    public bool CanRandomTmx(int tmxid) => throw new NotImplementedException();
    public void AddUsedTmx(int tmxid) => throw new NotImplementedException();
    public int RandomTmx(int[]? tmxids) => throw new NotImplementedException();
    public int RandomTmx(int[]? tmxids, XRandom? random) => throw new NotImplementedException();
    public void RandomWizardRoom(int wizardchildID) => throw new NotImplementedException();
    public void RandomNextRoom() => throw new NotImplementedException();
    public void ReSetRoomChildDict() => throw new NotImplementedException();
    public void RefreshRoomList(int index) => throw new NotImplementedException();
    public void GetBabySkillRoomOpen() => throw new NotImplementedException();
    public void BabayReflashSkillRoomOpen(int cid, int rid) => throw new NotImplementedException();
    public void GetSeasonSkillRoomOpen() => throw new NotImplementedException();
    public void SeasonReflashSkillRoomOpen(int cid, int rid) => throw new NotImplementedException();
    public int GetRanCid() => throw new NotImplementedException();
    public int[] SeasonSkillLimitList() => throw new NotImplementedException();
    public void AddSkillGodList(int GodKey) => throw new NotImplementedException();
    public void AddFirstSkill() => throw new NotImplementedException();
    public int GetBabyFirstSkillType() => throw new NotImplementedException();
    public int GetSeasonSkillType() => throw new NotImplementedException();
    public bool IsNeedBabyFirstSkill() => throw new NotImplementedException();
    public List<int> GetSaiJiExtraGodList() => throw new NotImplementedException();
    public bool NeedRemoveSkill() => throw new NotImplementedException();
    public void CleanRoomSkillData() => throw new NotImplementedException();
    public void StartGame(bool isEndGuide) => throw new NotImplementedException();
    public void OnCheckStageID() => throw new NotImplementedException();
    public void OnBattleDataReborn() => throw new NotImplementedException();
    public void AddEndlessLeftTime() => throw new NotImplementedException();
    protected const int FirstRoomTmx = 11001;
    protected const int EmptyRoomTmx = 11001;
    protected SequencePool mSequencePool { get; } = new();
    protected RoomControlBase? roomCtrl { get; private set; }
    protected SceneObject? currentMap { get; private set; }
    protected Action? mGuidEndAction { get; private set; }
    protected int maxRoomID { get; set; }
    protected int currentStageID { get; set; }
    protected int week_id { get; private set; }
    protected bool doorIsOpen { get; set; }
    public bool IsEnterWizard { get; private set; }
    public bool IsEnterTreasure { get; private set; }
    public Action? OnCreateEventOnCall { get; set; }
    public void Init() => throw new NotImplementedException();
    public void DeInit() => throw new NotImplementedException();
    public void Clear() => throw new NotImplementedException();
    public int GetCurrentRoomID() => throw new NotImplementedException();
    public void SetCurrentRoomID(int roomid) => throw new NotImplementedException();
    public void SetGuideEndAction(Action? callback) => throw new NotImplementedException();
    public bool IsBattleLoad() => throw new NotImplementedException();
    public bool GetDoorIsOpen() => throw new NotImplementedException();
    public bool IsDoorOpen() => throw new NotImplementedException();
    public float GetCurrentRoomTime() => throw new NotImplementedException();
    public void PlayerMove() => throw new NotImplementedException();
    protected virtual void OnInit() => throw new NotImplementedException();
    protected virtual void OnDeInit() => throw new NotImplementedException();
    protected virtual bool IsLastRoom() => throw new NotImplementedException();
    public virtual void PlayerDead() => throw new NotImplementedException();
    protected virtual void OnStartGame() => throw new NotImplementedException();
    protected virtual int OnGetStageID() => throw new NotImplementedException();
    protected virtual int OnGetFirstRoomID() => throw new NotImplementedException();
    protected virtual int OnGetFirstRoomTMX() => throw new NotImplementedException();
    protected virtual void OnStartGameEnd() => throw new NotImplementedException();
    protected virtual bool gotonextdoor_canopen() => throw new NotImplementedException();
    protected virtual void OnEnterDoorBefore() => throw new NotImplementedException();
    protected virtual void OnEnterDoorAfter() => throw new NotImplementedException();
    protected virtual int OnGetTmxID(int roomid) => throw new NotImplementedException();
    protected virtual void OnEnd() => throw new NotImplementedException();
}
public abstract partial class RoomGenerateBase
{
    public enum RoomType
    {
        eInvalid = 0,
        eNormal = 1,
        eEvent = 2,
        eBoss = 3,
    }

    public sealed class Room
{
        public int StageID { get; private set; }
        public int WeekID { get; private set; }
        public int RoomID { get; private set; }
        public int ResourcesID { get; private set; }
        public int RoomWidth { get; private set; }
        public int RoomHeight { get; private set; }
        public int TMXID { get; private set; }
        public RoomType RoomType { get; private set; }
        public bool IsBossRoom => throw new NotImplementedException();
        public float playerx { get; private set; }
        public float playery { get; private set; }
        public float offset { get; } = 1;
        public void SetStageID(int id) => throw new NotImplementedException();
        public void SetWeekID(int id) => throw new NotImplementedException();
        public void SetRoomID(int id) => throw new NotImplementedException();
        public void SetTmx(int tmxid, bool setRoomType) => throw new NotImplementedException();
        public void ExcuteTmxName() => throw new NotImplementedException();
        public void Init() => throw new NotImplementedException();
        public void SetRoomProduceType(int room_config_id) => throw new NotImplementedException();
        public int GetRoomProduceType() => throw new NotImplementedException();
        public static int GetRoomWidth(int tmxid) => throw new NotImplementedException();
        public static int GetRoomResourceID(int tmxid) => throw new NotImplementedException();
        public static int GetRoomHeight(int tmxid) => throw new NotImplementedException();
    }
}

public sealed class RoomGenerateLevel : RoomGenerateBase;

public sealed class RoomControl : RoomControlBase;

public abstract class GoodsBase : PauseObject
{
    public int GoodID { get; set; } = -1;
    public bool LoadDataByGoodID { get; set; }
    public bool bAbsorbImme { get; set; }
    public string ClassName { get; private set; } = "";
    public int ClassID { get; private set; }
    public TMXGoodsData GoodData { get; private set; } = new();
    public Goods_goods? m_Data { get; private set; }
    public SceneObject? arrow { get; set; }
    protected BoxCollider? m_Box { get; private set; }
    protected ClipPlayer? Ani_Rotate { get; private set; }
    public void ShowGood(bool active) => throw new NotImplementedException();
    public void AddGood() => throw new NotImplementedException();
    public void RemoveGood() => throw new NotImplementedException();
    public bool GetAbsorbImme() => throw new NotImplementedException();
    public virtual Transform? GetGoodTrans() => throw new NotImplementedException();
    public virtual Transform? GetParent() => throw new NotImplementedException();
    public virtual void DestroyGood() => throw new NotImplementedException();
    protected virtual void AwakeInit() => throw new NotImplementedException();
    protected virtual void StartInit() => throw new NotImplementedException();
    protected virtual void Init() => throw new NotImplementedException();
    protected virtual void OnDeInit() => throw new NotImplementedException();
    protected virtual void OnAbsorb() => throw new NotImplementedException();
    protected internal virtual void ChildTriggerEnter(SceneObject o) => throw new NotImplementedException();
    protected internal virtual void ChildTriggetExit(SceneObject o) => throw new NotImplementedException();
}
public sealed class GoodsCreateManager
{
    public void AddGood(GoodsBase good) => throw new NotImplementedException();
    public void RemoveGood(GoodsBase good) => throw new NotImplementedException();
    public List<GoodsBase> GetGoods() => throw new NotImplementedException();
    public void ClearGoods() => throw new NotImplementedException();
    public void Cache(SceneObject o) => throw new NotImplementedException();
    public void UseAdd(SceneObject o) => throw new NotImplementedException();
    public void UseRemove(SceneObject o) => throw new NotImplementedException();
    public void Release() => throw new NotImplementedException();
}
public class FoodBase : PauseObject
{
    public int FoodID { get; set; }
    public int ClassID { get; private set; }
    public bool bAbsorbImme { get; set; }
    public Goods_food? m_Data { get; private set; }
    public Equip_equip? m_Equip { get; private set; }
    public GoodsDrop? m_GoodsDrop { get; private set; }
    public Vector3 EndPosition { get; private set; }
    public bool CanAbsorb { get; private set; } = true;
    protected ClipPlayer? Ani_Rotate { get; private set; }
    protected bool bFlyRotate { get; set; } = true;
    public void Init(object? data) => throw new NotImplementedException();
    public object? GetData() => throw new NotImplementedException();
    public void GetGoods(EntityBase entity) => throw new NotImplementedException();
    public bool GetAbsorbImme() => throw new NotImplementedException();
    public bool GetAbsorbing() => throw new NotImplementedException();
    public Vector3 GetEndPosition() => throw new NotImplementedException();
    public void BeAbsorb(EntityHero? hero) => throw new NotImplementedException();
    public void AbsorbEnd() => throw new NotImplementedException();
    public void TrailShow(bool show) => throw new NotImplementedException();
    public void SetTrailScaleZ(float z) => throw new NotImplementedException();
    public void RotateEnable(bool on) => throw new NotImplementedException();
    public virtual void SetEndPosition(Vector3 start, Vector3 end) => throw new NotImplementedException();
    public virtual void SetEquip(Equip_equip equip) => throw new NotImplementedException();
    protected virtual void OnAwakeInit() => throw new NotImplementedException();
    protected virtual void StartInit() => throw new NotImplementedException();
    protected virtual void OnInit() => throw new NotImplementedException();
    protected virtual void OnEnables() => throw new NotImplementedException();
    protected virtual void OnDeInit() => throw new NotImplementedException();
    protected virtual void OnDropEnd() => throw new NotImplementedException();
    protected virtual void OnGetGoods(EntityBase entity) => throw new NotImplementedException();
    protected virtual void OnGetGoodsEnd() => throw new NotImplementedException();
    protected virtual void OnAbsorb() => throw new NotImplementedException();
    protected virtual void ChildTriggerEnter(SceneObject o) => throw new NotImplementedException();
    protected virtual void ChildTriggetExit(SceneObject o) => throw new NotImplementedException();
    protected virtual void OnAbsorbStart() => throw new NotImplementedException();
}
public sealed class FoodEquipBase : FoodBase;

public sealed class FoodSkillBase : FoodBase;

public abstract class EquipBase : PauseObject
{
    public int ClassID { get; private set; }
    public Goods_food? m_Data { get; private set; }
    public Equip_equip? m_Equip { get; private set; }
    public Vector3 EndPosition { get; private set; }
    public bool bAbsorbImme { get; set; }
    public bool bStartAbsorb { get; private set; }
    protected GoodsDrop? m_GoodsDrop { get; private set; }
    protected ClipPlayer? Ani_Rotate { get; private set; }
    public bool GetAbsorbImme() => throw new NotImplementedException();
    public bool GetAbsorbing() => throw new NotImplementedException();
    public Vector3 GetEndPosition() => throw new NotImplementedException();
    public void GetGoods(EntityBase entity) => throw new NotImplementedException();
    public void BeAbsorb(EntityHero? hero) => throw new NotImplementedException();
    public void AbsorbEnd() => throw new NotImplementedException();
    public virtual void SetEndPosition(Vector3 start, Vector3 end) => throw new NotImplementedException();
    public virtual void SetEquip(Equip_equip equip) => throw new NotImplementedException();
    protected virtual void AwakeInit() => throw new NotImplementedException();
    protected virtual void StartInit() => throw new NotImplementedException();
    protected virtual void Init() => throw new NotImplementedException();
    protected virtual void OnDeInit() => throw new NotImplementedException();
    protected virtual void OnDropEnd() => throw new NotImplementedException();
    protected virtual void OnGetGoods() => throw new NotImplementedException();
    protected virtual void OnAbsorb() => throw new NotImplementedException();
    protected virtual void ChildTriggerEnter(SceneObject o) => throw new NotImplementedException();
    protected virtual void ChildTriggetExit(SceneObject o) => throw new NotImplementedException();
}
public sealed class FindPath
{
    public Grid grid { get; } = new();
    public void InitData() => throw new NotImplementedException();
    public void Init(int[,]? rects) => throw new NotImplementedException();
    public void OnGotoNextRoom(RoomGenerateBase.Room room) => throw new NotImplementedException();
    public void DeInit() => throw new NotImplementedException();
    public List<Grid.NodeItem> FindingPath(Vector3 s, Vector3 e) => throw new NotImplementedException();
    public List<Grid.NodeItem> generatePath(Grid.NodeItem startNode, Grid.NodeItem? endNode) => throw new NotImplementedException();
    public int getDistanceNodes(Grid.NodeItem a, Grid.NodeItem b) => throw new NotImplementedException();
}
public sealed class Grid
{
    public int w => throw new NotImplementedException();
    public int h => throw new NotImplementedException();
    public sealed class NodeItem(bool isWall, int x, int y)
    {
        public readonly bool isWall = isWall;
        public readonly int x = x;
        public readonly int y = y;
        public int gCost;
        public int hCost;
        public NodeItem? parent;

        public int fCost => gCost + hCost;
    }
    public void Init(int[,] list) => throw new NotImplementedException();
    public NodeItem getItem(Vector3 position) => throw new NotImplementedException();
    public List<NodeItem> getNeibourhood(NodeItem node) => throw new NotImplementedException();
}
public sealed class AbsorbingItem : Component
{
    public float flyStartDelayTime { get; set; }
    public Action? OnAbsorbEnd { get; set; }
    public void StartAbsorb() => throw new NotImplementedException();
}

public class GoodsDrop : Component;
