using ClientLogic.Data;
using ClientLogic.Logic;
using Game.Services;

namespace Game.Save;

/// <summary>The events that have tasks.</summary>
public abstract partial record QuestSource
{
    private sealed record KiteQuests() : QuestSource(GameEvent.KiteErrands, "节日任务ID_{0}描述")
    {
        public override LocalModel<EventQuest, int> Table(LocalModelManager tables) => tables.QuestFestival;

        public override HotSpotBox Box(DPlayerGameRunData run) => run.FestivalBox.HotSpotBox;

        public override void Claim(BaseLogic logic, int questID) => logic.QuestFestival_GetReward(questID);
    }

    private sealed record DrumQuests() : QuestSource(GameEvent.DrumErrands, "新节日任务ID_{0}描述")
    {
        public override LocalModel<EventQuest, int> Table(LocalModelManager tables) => tables.QuestFestival2;

        public override HotSpotBox Box(DPlayerGameRunData run) => run.FestivalBox2.HotSpotBox;

        public override void Claim(BaseLogic logic, int questID) => logic.QuestFestival_GetReward2(questID);
    }

    private sealed record BlossomQuests() : QuestSource(GameEvent.BlossomMornings, "小节日任务ID_{0}描述")
    {
        public override LocalModel<EventQuest, int> Table(LocalModelManager tables) => tables.QuestSmallFestival;

        public override HotSpotBox Box(DPlayerGameRunData run) => run.FestivalBox.SmallHotSpotBox;

        public override void Claim(BaseLogic logic, int questID) => logic.QuestSmallFestival_GetReward(questID);
    }

    private sealed record TrailQuests() : QuestSource(GameEvent.Trail, "先锋试炼任务ID_{0}描述", Currency.TrailMarks, Sounds.Claim)
    {
        public override LocalModel<EventQuest, int> Table(LocalModelManager tables) => tables.SmallFestivalPassportQuest;

        public override HotSpotBox Box(DPlayerGameRunData run) => run.FestivalBox.FestivalPassportHotSpotBox;

        public override void Claim(BaseLogic logic, int questID) => logic.SmallFestivalPassportQuest_GetReward(questID);
    }

    private sealed record HighTrailQuests() : QuestSource(GameEvent.HighTrail, "先锋试炼2任务ID_{0}描述", Currency.HighMarks, Sounds.Claim)
    {
        protected override bool ShowsPointsFirst => true;

        public override LocalModel<EventQuest, int> Table(LocalModelManager tables) => tables.PassportQuest;

        public override HotSpotBox Box(DPlayerGameRunData run) => run.PassportAndQuestHotSpot;

        public override void Claim(BaseLogic logic, int questID) => logic.PassportQuest2_GetReward(questID);
    }

    private sealed record SpendingQuests() : QuestSource(GameEvent.WellSpent, "累计消耗%s1", ClaimSound: Sounds.Claim)
    {
        public override LocalModel<EventQuest, int> Table(LocalModelManager tables) => tables.QuestConsume;

        public override HotSpotBox Box(DPlayerGameRunData run) => run.FestivalBox.ConsumeHotSpotBox;

        public override void Claim(BaseLogic logic, int questID) => logic.QuestConsume_GetReward(questID);
    }

    private sealed record SeasonQuests() : QuestSource(GameEvent.Season, "赛季任务ID_{0}描述", Currency.Laurels, Sounds.ClaimQuest)
    {
        public override LocalModel<EventQuest, int> Table(LocalModelManager tables) => tables.QuestActivity;

        public override HotSpotBox Box(DPlayerGameRunData run) => run.FestivalBox.QuestActivityBox;

        public override void Claim(BaseLogic logic, int questID) => logic.QuestActivity_GetReward(questID);
    }

    private sealed record Season2Quests() : QuestSource(GameEvent.Season2, "赛季B任务ID_{0}描述", Currency.Laurels, Sounds.ClaimQuest)
    {
        public override LocalModel<EventQuest, int> Table(LocalModelManager tables) => tables.QuestActivity2;

        public override HotSpotBox Box(DPlayerGameRunData run) => run.FestivalBox.QuestActivity2Box;

        public override void Claim(BaseLogic logic, int questID) => logic.QuestActivity2_GetReward(questID);
    }
}
