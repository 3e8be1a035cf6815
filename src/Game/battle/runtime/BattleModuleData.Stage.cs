using ClientLogic.GameCommon;
using Game.App;
using Game.Save;

namespace Game.Battle;

/// <summary>The stage of each hero mode, which the server keeps in the player's custom data.</summary>
public sealed partial class BattleModuleData
{
    private const int EliteMode = (int)STATION_TYPE.ELITE;

    private static LocalSave Save => LocalSave.Instance;

    /// <summary>
    /// The stage that is played now or next in the current mode. It is never one that the player has not reached, or that the
    /// season does not have.
    /// </summary>
    public int Level_CurrentStage
    {
        get
        {
            var mode = Save.IsHeroMode();
            if (mode == EliteMode)
                return Math.Min(Save.CustomData[PlayerSlot.HeroStage] + 1, Chapters.GetMaxChapter(EliteMode));
            var stage = Save.CustomData[GetStageSlot(mode)];
            if (Save.IsSeaSonModel(mode))
                return FindSeason(mode) is { } week ? Clamp(stage, week.BeginStageIndex, week.MaxStage) : stage;
            if (HasOwnStages(mode))
                return stage;
            var reached = Clamp(Save.Progress.Chapter(), 0, Chapters.GetMaxChapter((int)STATION_TYPE.NORMAL));
            return Math.Min(stage, reached);
        }
        set
        {
            var mode = Save.IsHeroMode();
            if (value < 0 || (!HasOwnStages(mode) && value > Chapters.GetMaxChapter((int)STATION_TYPE.NORMAL)))
                return;
            if (mode == EliteMode)
            {
                Choose(PlayerSlot.HeroStage, value - 1);
                return;
            }

            Choose(GetStageSlot(mode), value);
            Notice.Send(NotifyConst.MainUI.MainUI_LayerUpdate);
        }
    }

    private static Stage_Level_stagechapterModel Chapters => LocalModelManager.Instance.Stage_Level_stagechapter;

    /// <summary>The mode that is played. Tables and the server know it by this number.</summary>
    public STATION_TYPE Station => (STATION_TYPE)Save.IsHeroMode();

    /// <summary>Whether the tribe is defended.</summary>
    public bool IsDefence => Station is STATION_TYPE.GUARD_TRIBE or STATION_TYPE.GUARD_TRIBE2;

    public void InitState() => Level_CurrentStage = Save.Progress.Chapter();

    public int IsHeroMode(int id = 0) => Save.IsHeroMode();

    public bool IsEndlessGame() => Station == STATION_TYPE.FESTIVAL;

    public bool IsImmortalGame() => Station == STATION_TYPE.IMMORTAL;

    public bool IsTraining() => Station == STATION_TYPE.TRAINING;

    /// <summary>Changes the mode, unless an interrupted battle can still be taken up again.</summary>
    public void SetHeroMode(int heroMode)
    {
        if (!Save.Resumption.KeepOrForget())
            Save.SetHeroMode(heroMode);
    }

    /// <summary>The player sees his choice at once, and could not begin a battle if the server did not hear of it.</summary>
    private static void Choose(int slot, int stage) => Save.base_lg.SendReliably(() => Save.SetCustomData(slot, stage));

    private static bool HasOwnStages(int mode) => (STATION_TYPE)mode is > STATION_TYPE.NORMAL and <= STATION_TYPE.GUARD_TRIBE2;

    private static int GetStageSlot(int mode) => (STATION_TYPE)mode switch
    {
        STATION_TYPE.SECRET => PlayerSlot.RealmStage,
        STATION_TYPE.FESTIVAL => PlayerSlot.FestivalStage,
        STATION_TYPE.SEASON or STATION_TYPE.SEASON2 => PlayerSlot.SeasonStage,
        STATION_TYPE.IMMORTAL => PlayerSlot.ImmortalStage,
        STATION_TYPE.TRAINING => PlayerSlot.TrainingStage,
        STATION_TYPE.GUARD_TRIBE or STATION_TYPE.GUARD_TRIBE2 => PlayerSlot.DefenceStage,
        _ => PlayerSlot.Chapter,
    };

    private static CarnivalWeeks? FindSeason(int mode) =>
        LocalModelManager.Instance.CarnivalWeeks.GetConf(mode, Save.RunData.GetCurWeeks(mode));

    /// <summary>The upper limit counts when the two contradict each other.</summary>
    private static int Clamp(int value, int min, int max) => Math.Min(Math.Max(value, min), max);
}
