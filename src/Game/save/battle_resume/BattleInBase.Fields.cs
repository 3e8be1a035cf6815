using System.Reflection;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>All that is stored of a run.</summary>
    public partial class BattleInBase
    {
        /// <summary>Marks a field that the end of a run does not reset: the next run writes it before it is read.</summary>
        [AttributeUsage(AttributeTargets.Field)]
        private sealed class KeptAttribute : Attribute;

        // The run
        public bool bHaveBattle; // a room was entered, and the hero lives
        [Kept] public ulong serveruserid; // the game server that it belongs to
        public int GameStartTime = -1; // the server knows the run by it
        public int GameStartWeaponID = -1;
        public int gochapter = -1;
        public int BattleHeroModel = -1; // the hero mode at the start
        [Kept] public int StageType = -1;
        public int CombatTime; // seconds in rooms
        public int RoomBeginTime;
        public int EndlessLeftTime = -1, EndlessAllTime = -1;
        public int Feat, FeatSeconds; // the achievement that the run is for; how long the run took up to the last door
        public Dictionary<int, int> Hits = [], Kills = [], BossKills = []; // hits by room, kills by character
        public int GuardTribeWeekID = -1, GuardTribeProcessType = -1;
        [Kept] public int stage;

        // What was told to the server
        public int LastSend_StartRoomNum = -1, LastSend_EndRoomNum = -1;
        public int SceneStageType3 = -1, SceneStageType3End = -1;
        public List<int> GameEndRequest = []; // stages whose end the server has not answered
        public int[] Order = []; // a purchase that the server has not answered: how much was paid for before it, and what was asked for
        [Kept] public List<ClientLogic.Logic.Outbox.Unheard> Outbox = []; // requests that may not have reached the server
        [Kept] public List<long[]> Reports = []; // from an earlier version: when the run began, the command, its arguments

        // The hero
        public int level;
        public float exp;
        public long hp, maxhp, maxhpInit;
        public bool InitBaseValue;
        public bool NeedReborn; // dead, and the player still has to choose
        public int FallenAfter = -1; // when the hero died: how many revivals the server knew of
        public int reborn_skill_count, reborn_ui_count, FixMaxRelornCount;
        public bool RebornRatioalive, RebornRatioalive2, RebornRatioalive3, RebornRatioalive4; // set when that revival was used
        public int SelfCurWearFashionID = -1, SelfCurWearFashionLv = 1, SelfCurWearFashionCharIndex;
        public List<int> mUsedFashionIDList = [];

        // Skills: id to level, where nothing else is said
        public Dictionary<int, int> skillids = []; // given by the server
        public Dictionary<int, int> learnskills = [];
        public Dictionary<int, int> specskillids = []; // skills that end after some doors: id to the doors passed so far
        public Dictionary<int, int> specskillidsnew = []; // id of such a skill to the one that follows it
        public List<int> WizardSkill2List = [];
        [Kept] public List<int> skillidlevel = [];
        [Kept] public List<int> mFilterSkill = []; // never offered
        [Kept] public int leveluptype; // the choice that is open
        public List<int>? levelupskills = [];
        public bool IsRefrshSkill;
        public bool IsBabyFirstSkill, IsNeedFirstSkill;
        public int Battle_FirstSkill_Key = -1;

        // Counters of single skills
        public int Effect1003000RoomNum, Effect1002000RoomNum, Effect1021005RoomNum, Effect1021005Num, Effect9003012RoomNum;
        public int DropHpBallNum, WolfEquipAngryNum;
        public bool SpringEffectHaveUse, SkillAlone1000920_IsActive, SkillAlone1000920Remove_IsActive;
        public Dictionary<string, int> CommonBattleValue = [];

        // Rooms
        public int RoomID, ResourcesID, TmxID;
        public int Battle_Room_ID = -1, Battle_Room_ChildID = -1;
        [Kept] public bool bIsSpecial;
        [Kept] public int lastRoomID; // before the treasure room
        public Dictionary<string, int> mEnterSceneIds = []; // the map that each room got, by stage and room: "1_5"
        [Kept] public List<int> mapUsedList = []; // rows of Level_main, so that they do not repeat
        public List<int> VisitedMaps = []; // so that they do not repeat either
        [Kept] public List<int> mapEliteSkills = [], mapCallIds = [];
        // the room behind each door so far, and which of its children it became
        public List<int> m_RoomConfigList = [], m_RoomChildList = [];
        public Dictionary<int, int> mRoomChildDict = [];
        public int MonsterEnterNum = -1;

        // What was found
        public List<int> goodids = [];
        public Dictionary<int, RewardData> RewardDataDict = [];
        public bool IsRoomUntold; // the server has not told yet what there is in the last room: what is known is from the one before
        public List<int> UncountedRooms = []; // won before the server had told what they give
        public int CanGetHuoZhongNum, GetHuoZhongNum;
        public bool bGoldTurn;
        public List<bool>? firstshopbuy;
        public List<int>? potions;

        // Events of the rooms. -1: not yet decided for this room
        public List<int> SkillGodList = []; // the gods that the hero follows
        public List<int> SaiJiExtraGodList = [];
        public Dictionary<int, bool> mGodWishDict = [];
        public int mGodWishChildID = -1;
        public int mWizardRoomID = -1, mSpringRoomID = -1;
        public int WizardRoom; // set while the hero is there and has paid, but has not got his skill yet
        public Dictionary<int, int> SpringPrices = []; // what the spring of this room offers, and the entry of its price
        public Dictionary<int, bool> BoughtSprings = []; // which of that was bought
        public List<int> mLearnSpringList = [];
        public List<string> ZongShiAttrList = [];
        public List<string> MasterOffers = []; // what the master offers, until the player has chosen
        public bool ZongShiIsShow, LuckDrawIsShow;
        public bool IsEventOver; // set between the end of an event and the opening of the doors
        public Dictionary<int, long> BlackShopIDDict = [];
        public List<int> BuyBlackShopIDList = [];

        // The treasure monster
        [Kept] public bool isTreasure;
        [Kept] public int treasureRoomChildID;
        public long treasuremonster_maxhp, treasuremonster_reducehp;
        public int monster_hp_times;
        public Dictionary<int, bool> monster_die_dict = [];

        private static readonly FieldInfo[] resetFields =
            [.. typeof(BattleInBase).GetFields().Where(field => !field.IsStatic && !field.IsDefined(typeof(KeptAttribute)))];

        /// <summary>Ends the run, so that it cannot be taken up again.</summary>
        public void DeInit()
        {
            var fresh = new BattleInBase { level = 1, ResourcesID = 1, levelupskills = null };
            fresh.LevelInit();
            foreach (var field in resetFields)
                field.SetValue(this, field.GetValue(fresh));
            OnDeInit();
            Refresh();
        }
    }
}
