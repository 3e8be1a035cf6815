using Game.Ui;

namespace Game.Battle;

// What a season puts into its rooms: skills of certain gods, treasure runners, shy books, and the sign that tells of them.
public sealed partial class MapCreator
{
    private const int Book = 700;
    private const string KeyholeKey = "Keyhole", LostBookKey = "LostBook";

    private int seasonSkillType, seasonSkillCid;
    private DBCKeyValue[]? godTypes;
    private bool loadSeasonLimit = true;
    private Action? showSeasonModelDelegate;

    /// <summary>The season's skill of this stage.</summary>
    public int SeasonSkillType => seasonSkillType;

    /// <summary>The room in which it is taught.</summary>
    public int SeasonSkillCid => seasonSkillCid;

    /// <summary>The gods that the season allows, with their rooms; none means all.</summary>
    public DBCKeyValue[]? GetGodTypes()
    {
        if (loadSeasonLimit && godTypes is null)
            ReadGodTypes();
        return godTypes;
    }

    /// <summary>Draws the one skill of the stage.</summary>
    public void GetSeasonSkillType()
    {
        if (loadSeasonLimit)
            ReadGodTypes();
        var drawn = godTypes is { Length: > 0 } gods ? gods[GameRandom.Range(0, gods.Length)] : null;
        seasonSkillType = drawn?.KeyInt ?? 0;
        seasonSkillCid = drawn?.IntValue ?? 0;
        Prefs.SetPlayerPrefs("SeasonSkillType", "Type", SeasonSkillType);
        Prefs.SetPlayerPrefs("SeasonSkillCid", "ID", SeasonSkillCid);
        Debug.LogFormat("_seasonSkillType:{0},_seasonSkillCid:{1}", SeasonSkillType, SeasonSkillCid);
    }

    /// <summary>Shows the sign of the season, at the latest when the window of the lamp's wishes has closed.</summary>
    /// <param name="showType">What it tells; see <see cref="SeasonModelProxy"/>.</param>
    public void ShowSeasonModel(bool start, bool success, int showType)
    {
        var sign = new SeasonModelProxy.Transfer { bStart = start, bSuccess = success, showType = showType };
        showSeasonModelDelegate = () => OpenSeasonModel(sign);
        if (Prefs.Notes["ContinueOpenMagicLampWish"] != 1 && !WindowUI.IsWindowOpened(WindowID.WindowID_MagicLampWish))
            TryShowSeasonModelByDelegeate();
    }

    public void TryShowSeasonModelByDelegeate()
    {
        var show = showSeasonModelDelegate;
        showSeasonModelDelegate = null;
        show?.Invoke();
    }

    /// <summary>Who or what was promised for the room is there again when the run is taken up in it.</summary>
    public void WelcomeBack()
    {
        MapHaveBoss |= WasWon && Prefs.Notes[BossKey] == roomid;
        UpdateTreasureMonster(GetTreasureRoomID());
        if (Prefs.Notes[LostBookKey] != roomid && (!WasWon || Prefs.base_lg.QuestActivityBox_CanCollection(GetCollectionID())))
            CreateCollection();
        if (!WasWon || Prefs.Notes[KeyholeKey] != roomid)
            return;
        // Once the hero has gone through the keyhole, the server no longer knows of a runner.
        var keyhole = Tables.ChaseAndRun.GetBeanById(GetTreasureRoomID())?.GoodsID ?? 0;
        if (keyhole > 0)
            CreateGoodExtra(keyhole, width / 2, height / 2);
    }

    /// <summary>The right runner has left a way to the treasure of this room.</summary>
    public void LeaveKeyhole([IdOf("Goods_goods")] int keyhole, RoomCell cell)
    {
        Prefs.Notes[KeyholeKey] = roomid;
        CreateGoodExtra(keyhole, cell.x, cell.y);
    }

    /// <summary>Notes that the book of this room is gone for good: the hero was too slow.</summary>
    public void LoseBook() => Prefs.Notes[LostBookKey] = roomid;

    public bool IsTreasureRoom() => GetTreasureRoomID() != -1;

    /// <summary>The treasure runner whom the server has promised for this room; -1 for none.</summary>
    public int GetTreasureRoomID() => Prefs.RunData.StageMonsterData.PreMonsterID;

    /// <summary>The side room of the treasure.</summary>
    public int GetTreasureRoomChildID() => TreasureChildID = levelMain?.TreasureChildID ?? TreasureChildID;

    public bool IsCollectionRoom() => GetCollectionID() != -1;

    /// <summary>The page that lies in this room; -1 for none.</summary>
    public int GetCollectionID() => Prefs.RunData.CollectionData.PreCollectionID;

    public void UpdateCollection(int collectionID)
    {
        if (collectionID != -1 && IsCollectionRoom() && !IsOpenDoor())
            CreateCollection();
    }

    public void CreateCollection()
    {
        var row = Tables.Level_main.GetCollectionData(GetCollectionID());
        if (row.GetInt("ID", -1) == -1)
            return;
        Debug.LogFormat("collectionID:{0},rate:{1},canCreate:{2}", GetCollectionID(), row.GetInt("Rate", -1), true);
        var cell = GetRanEmptyPos(0, 0);
        CreateGood(Tables.Config_config.GetValue<int>(Book), cell.x, cell.y);
    }

    private static void OpenSeasonModel(SeasonModelProxy.Transfer sign)
    {
        WindowUI.CloseWindow(WindowID.WindowID_SeasonModel);
        WindowUI.ShowWindow(WindowID.WindowID_SeasonModel, new SeasonModelProxy(sign));
    }

    private void ReadSeasonSkill()
    {
        seasonSkillType = Prefs.GetPlayerPrefs("SeasonSkillType", "Type");
        seasonSkillCid = Prefs.GetPlayerPrefs("SeasonSkillCid", "ID");
    }

    private void ReadGodTypes()
    {
        godTypes = GetLevelmain2()?.GodType;
        loadSeasonLimit = false;
    }

    /// <summary>The next stage has other gods.</summary>
    private void ClearSeasonTypes()
    {
        godTypes = null;
        loadSeasonLimit = true;
    }
}
