using System.Text.Json.Serialization;
using Game.App;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The player's progress, as the device remembers it.</summary>
    public sealed partial class Stage : LocalSaveBase
    {
        public bool FirstIn; // a chapter has opened and is not yet announced
        public int MaxLevel, HeroMaxLevel; // the most rooms, over all chapters
        public int boxLayerID;
        public bool bRefresh;

        /// <summary>Set when the player has come further than ever, until the end of the battle shows it.</summary>
        [JsonIgnore] public bool bNewBestLevel;

        private static ClientLogic.Data.DWeeksInfo Week => Instance.RunData.GetCurWeeksInfo(Instance.RunData.RunIsElite);

        // These are written to the file only for people who read it. The game does not read them back.
        [JsonIgnore(Condition = JsonIgnoreCondition.Never)] public int CurrentStage => Week.CurStage;

        [JsonIgnore(Condition = JsonIgnoreCondition.Never)] public int StageLayerNum => Week.StageNum;

        /// <summary>
        /// The last chapter box that was taken. Boxes of earlier journeys count as taken. Only the adventure has such boxes, so its journey
        /// counts in all modes.
        /// </summary>
        public int BoxLayerID
        {
            get
            {
                var journey = Instance.RunData.GetCurWeeks(Station.Story);
                if (LocalModelManager.Instance.Box_ChapterBox.GetCurrentList(journey) is [var first, ..])
                    boxLayerID = Math.Max(boxLayerID, first.ID - 1);
                return boxLayerID;
            }
            set => boxLayerID = value;
        }

        /// <param name="isUpdate">Whether the server is told, too.</param>
        public void InitMaxLevel(int max, int heroMax, bool isUpdate)
        {
            MaxLevel = max;
            HeroMaxLevel = heroMax;
            Refresh();
            Notice.Send(NotifyConst.MainUI.MainUI_LayerUpdate);
            if (!isUpdate)
                return;
            Instance.SetCustomData(PlayerSlot.FarthestRoom, max);
            Instance.SetCustomData(PlayerSlot.FarthestHeroRoom, heroMax);
        }

        public void UpdateMaxLevel(int max, int heroMax)
        {
            if (MaxLevel >= max && HeroMaxLevel >= heroMax)
                return;
            InitMaxLevel(max, heroMax, isUpdate: true);
            bNewBestLevel = true;
        }

        /// <summary>Notes that the next chapter box was taken.</summary>
        public void GetStageBoxEnd()
        {
            BoxLayerID++;
            Refresh();
        }

        public override string ToString() => $"Stage:{CurrentStage}, FirstIn:{FirstIn}, MaxLevel:{MaxLevel}";

        protected override void OnRefresh()
        {
            bRefresh = true;
            base.OnRefresh();
        }
    }
}
