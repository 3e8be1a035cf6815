using System.Text.Json.Serialization;
using Game.App;
using Game.Battle;
using Game.Services;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The service of the server that gives the rewards of achievements.</summary>
    public const byte FeatService = 251;

    /// <summary>How far the player is with each achievement of the chapters.</summary>
    public sealed class AchieveData : LocalSaveBase
    {
        public Dictionary<int, AchieveDataOne> list = [];

        /// <summary>Adds an achievement that has no record yet.</summary>
        public void InitID(int id)
        {
            if (list.TryAdd(id, new() { achieveid = id }))
                Refresh();
        }

        public AchieveDataOne Get(int id)
        {
            InitID(id);
            return list[id];
        }

        public void AddProgress(int id, int count)
        {
            Get(id).currentcount += count;
            Refresh();
        }

        /// <summary>Notes that the reward was taken. Then the achievement is done, whatever was counted here.</summary>
        public void SetGot(int id)
        {
            var achievement = Get(id);
            achievement.isgot = true;
            achievement.currentcount = Math.Max(achievement.currentcount, achievement.maxcount);
            Refresh();
        }

        public bool IsFinish(int id) => Get(id).isfinish;

        public bool Isgot(int id) => Get(id).isgot;
    }

    /// <summary>The player's progress in one achievement.</summary>
    public sealed class AchieveDataOne
    {
        private int? neededCount;

        public int achieveid;
        public int currentcount;
        public bool isgot; // the reward was taken

        [JsonIgnore] public Achieve_Achieve? mData => LocalModelManager.Instance.Achieve_Achieve.GetBeanById(achieveid);

        /// <summary>How much has to be done; -1 for an achievement without a number.</summary>
        [JsonIgnore]
        public int maxcount
        {
            get
            {
                if (neededCount is null && mData?.CondTypeArgs is [var first, ..])
                    neededCount = int.TryParse(first, out var count) ? count : 0;
                if (neededCount is null)
                    SdkManager.CrashReport("LocalSave_Achieve", $" id:{achieveid}  CondTypeArgs.Length == 0");
                return neededCount ?? -1;
            }
        }

        [JsonIgnore] public bool isfinish => currentcount >= maxcount;

        /// <summary>Checks whether a battle counts for the achievement; null when its kind is unknown.</summary>
        [JsonIgnore]
        public AchieveConditionBase? mCondition
        {
            get
            {
                if (field is null)
                {
                    field = AchieveConditionBase.Create($"AchieveCondition{mData?.CondType}");
                    field?.Init(this);
                }

                return field;
            }
        }
    }

    public AchieveDataOne Achieve_Get(int id) => mAchieveData.Get(id);

    public void Achieve_AddProgress(int id, int count) => mAchieveData.AddProgress(id, count);

    /// <summary>Notes that the player has got the reward of an achievement.</summary>
    public void Achieve_SetGot(int id)
    {
        mAchieveData.SetGot(id);
        Notice.Send(NotifyConst.Achieve_Updata_OnCall);
    }

    public bool Achieve_IsFinish(int id) => mAchieveData.IsFinish(id);

    public bool Achieve_Isgot(int id) => mAchieveData.Isgot(id);

    /// <summary>Checks whether the battle that has just ended counts for its achievement.</summary>
    public void Achieve_ExcuteCurrentStage()
    {
        if (GameLogic.Hold.BattleData is { } battle && battle.Challenge_ismainchallenge())
            Achieve_Get(battle.ActiveID).mCondition?.Excute();
    }

    /// <summary>How many achievements of a chapter are done and have a reward to take.</summary>
    public int Achieve_get_finish_notgot_count(int stage) =>
        LocalModelManager.Instance.Achieve_Achieve.GetStageList(stage, withGlobal: true)
            .Count(id => Achieve_IsFinish(id) && !Achieve_Isgot(id));

    public int Achieve_get_finish_notgot_count() =>
        Enumerable.Range(1, Chapters.GetMaxChapter(Station.Story)).Sum(Achieve_get_finish_notgot_count);
}
