namespace Game.Battle;

/// <summary>What depends on the mode of the run: the strength of monsters and traps, the rooms, and the drops.</summary>
public abstract class GameModeBase
{
    protected static BattleModuleData Data => GameLogic.Hold.BattleData;

    protected static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>Attribute texts of the monsters in the current room.</summary>
    public abstract IReadOnlyList<string> GetMonsterTmxAttributes();

    /// <summary>Attribute texts of the traps in the current room.</summary>
    public abstract IReadOnlyList<string> GetMapAttributes();

    /// <summary>The maps that a room can have; null for none.</summary>
    public virtual int[]? GetTmxIds(int weekID, int stageID, int roomID) => Data.GetTmxIds(Data.IsHeroMode(), weekID, stageID, roomID);

    public abstract int GetMaxLayer();

    public abstract long GetMapStandardDefence();

    public abstract DropManager.DropData GetDropData();

    public abstract int GetDropDataGold(Soldier_soldier row);

    [ForScripts]
    public int GetDropDataEquipExp(Soldier_soldier row) => row.ScrollDropLevel;
}

/// <summary>The chapters.</summary>
public sealed class GameModeLevel : GameModeBase
{
    private static Stage_Level_stagechapterModel Chapters => Tables.Stage_Level_stagechapter;

    private static int Stage => Data.Level_CurrentStage;

    private static int Room => GameLogic.Release.Mode.GetCurrentRoomID();

    /// <summary>Whether the rooms are made. Before that, nothing makes monsters stronger.</summary>
    private static bool HasRooms => GameLogic.Release.Mode.RoomGenerate is not null;

    public override IReadOnlyList<string> GetMonsterTmxAttributes() =>
        (HasRooms ? Tables.Stage_Level_chapter1.GetStageLevel_Attributes(Stage, Room) : null) ?? [];

    public override IReadOnlyList<string> GetMapAttributes() => (HasRooms ? Chapters.GetStageLevelMapAttributes(Stage, Room) : null) ?? [];

    public override int GetMaxLayer()
    {
        var challengeLayers = Data.Challenge_ismainchallenge() ? Data.ActiveData?.MaxLayer ?? 0 : 0;
        return challengeLayers > 0 ? challengeLayers : Chapters.GetCurrentMaxLevel(Stage);
    }

    public override long GetMapStandardDefence() => HasRooms ? Chapters.GetStageLevelStandardDefence(Stage, Room) : 0;

    public override DropManager.DropData GetDropData() => new(Chapters.GetCurrentStageLevel()?.EquipProb ?? 0);

    public override int GetDropDataGold(Soldier_soldier row) => row.GoldDropLevel;
}

/// <summary>The stages of the activity page.</summary>
public sealed class GameModeGold1 : GameModeBase
{
    public override IReadOnlyList<string> GetMonsterTmxAttributes() => Data.ActiveLevelData?.Attributes ?? [];

    public override IReadOnlyList<string> GetMapAttributes() => Data.ActiveLevelData?.MapAttributes ?? [];

    public override int GetMaxLayer() => Tables.Stage_Level_activitylevel.GetMaxLayer();

    public override long GetMapStandardDefence() => Data.ActiveLevelData?.StandardDefence ?? 0;

    public override DropManager.DropData GetDropData() => new(Data.ActiveData?.EquipProb ?? 0);

    public override int GetDropDataGold(Soldier_soldier row) => row.GoldDropGold2;
}
