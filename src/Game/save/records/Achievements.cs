using System.Text.Json.Serialization;
using Game.App;
using Game.Battle;
using Game.Services;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The service of the server that pays for achievements.</summary>
    public const byte FeatService = 251;

    /// <summary>How far the player is with each achievement of the chapters.</summary>
    public sealed class AchieveData : LocalSaveBase
    {
        public Dictionary<int, AchieveDataOne> list = [];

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

        public void SetGot(int id)
        {
            Get(id).isgot = true;
            Refresh();
        }

        public bool IsFinish(int id) => Get(id).isfinish;

        public bool Isgot(int id) => Get(id).isgot;
    }

    public sealed class AchieveDataOne
    {
        private int? max;

        public int achieveid;
        public int currentcount;
        public bool isgot; // the reward was taken

        [JsonIgnore] public Achieve_Achieve? mData => LocalModelManager.Instance.Achieve_Achieve.GetBeanById(achieveid);

        /// <summary>How much is needed; -1 for an achievement without a number.</summary>
        [JsonIgnore]
        public int maxcount
        {
            get
            {
                if (max is null && mData?.CondTypeArgs is [var first, ..])
                    max = int.TryParse(first, out var count) ? count : 0;
                if (max is null)
                    SdkManager.CrashReport("LocalSave_Achieve", $" id:{achieveid}  CondTypeArgs.Length == 0");
                return max ?? -1;
            }
        }

        [JsonIgnore] public bool isfinish => currentcount >= maxcount;

        /// <summary>Judges a battle by the achievement's kind; null for an unknown one.</summary>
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

    /// <summary>Notes that the server has paid for it.</summary>
    public void Achieve_SetGot(int id)
    {
        mAchieveData.SetGot(id);
        Notice.Send(NotifyConst.Achieve_Updata_OnCall);
    }

    public bool Achieve_IsFinish(int id) => mAchieveData.IsFinish(id);

    public bool Achieve_Isgot(int id) => mAchieveData.Isgot(id);

    /// <summary>A battle that was a challenge of the chapters has ended: its achievement looks at it.</summary>
    public void Achieve_ExcuteCurrentStage()
    {
        if (GameLogic.Hold.BattleData is { } battle && battle.Challenge_ismainchallenge())
            Achieve_Get(battle.ActiveID).mCondition?.Excute();
    }

    /// <summary>Rewards that wait.</summary>
    public int Achieve_get_finish_notgot_count(int stage) =>
        LocalModelManager.Instance.Achieve_Achieve.GetStageList(stage, true).Count(id => Achieve_IsFinish(id) && !Achieve_Isgot(id));

    public int Achieve_get_finish_notgot_count() =>
        Enumerable.Range(1, Chapters.GetMaxChapter(Station.Story)).Sum(Achieve_get_finish_notgot_count);
}
