using Game.Ui;

namespace Game.Battle;

// What a season adds to its rooms: skills of certain gods, treasure monsters, books, and the sign that announces them.
public sealed partial class MapCreator
{
    // What the sign of the season announces
    public const int FarewellSign = 2;
    private const int RaceSign = 0, TowerSign = 1, TauntSign = 3, ImmortalSign = 4, BoxSign = 5;

    [IdOf("Goods_goods")] private const int TraderGoods = 9041;

    private const int BookRow = 700;
    private const string KeyholeKey = "Keyhole", LostBookKey = "LostBook";

    /// <summary>Signs would lie on the cards of these windows.</summary>
    private static readonly WindowID[] cardWindows =
        [WindowID.WindowID_MagicLampWish, WindowID.WindowID_GetSkillList, WindowID.WindowID_SaiJiExtraSkill];

    private int seasonSkillType, seasonSkillRoomID;
    private DBCKeyValue[]? godTypes;
    private bool mustReadGodTypes = true;
    private Action? showSeasonModelDelegate;

    /// <summary>The type of the season's skill in this stage.</summary>
    public int SeasonSkillType => seasonSkillType;

    /// <summary>The room in which the hero can learn that skill.</summary>
    public int SeasonSkillCid => seasonSkillRoomID;

    /// <summary>The gods that the season allows, with their rooms; null when it allows all.</summary>
    public DBCKeyValue[]? GetGodTypes()
    {
        if (mustReadGodTypes && godTypes is null)
            ReadGodTypes();
        return godTypes;
    }

    /// <summary>Draws the season's skill of the stage.</summary>
    public void GetSeasonSkillType()
    {
        if (mustReadGodTypes)
            ReadGodTypes();
        var drawn = godTypes is { Length: > 0 } gods ? gods[GameRandom.Range(0, gods.Length)] : null;
        seasonSkillType = drawn?.KeyInt ?? 0;
        seasonSkillRoomID = drawn?.IntValue ?? 0;
        Save.SetPlayerPrefs("SeasonSkillType", "Type", SeasonSkillType);
        Save.SetPlayerPrefs("SeasonSkillCid", "ID", SeasonSkillCid);
        Debug.LogFormat("_seasonSkillType:{0},_seasonSkillCid:{1}", SeasonSkillType, SeasonSkillCid);
    }

    /// <summary>Shows the sign of the season. While the player looks at the cards of a god or of the magic lamp, the sign waits.</summary>
    /// <param name="showType">What the sign announces, such as <see cref="FarewellSign"/>.</param>
    public void ShowSeasonModel(bool start, bool success, int showType)
    {
        var sign = new SeasonModelProxy.Transfer { bStart = start, bSuccess = success, showType = showType };
        showSeasonModelDelegate = () => OpenSeasonModel(sign);
        if (Save.Notes["ContinueOpenMagicLampWish"] != 1 && !Array.Exists(cardWindows, WindowUI.IsWindowOpened))
            TryShowSeasonModelByDelegeate();
    }

    public void TryShowSeasonModelByDelegeate()
    {
        var show = showSeasonModelDelegate;
        showSeasonModelDelegate = null;
        show?.Invoke();
    }

    /// <summary>Brings back what the room had before an interruption: hearts, a statue, the treasure monster, the book or the keyhole.</summary>
    public void RestoreRoomObjects()
    {
        RestoreHearts();
        RestoreStatue();
        MapHaveBoss |= WasWon && Save.Notes[WonBossRoomKey] == roomid;
        UpdateTreasureMonster(GetTreasureRoomID());
        var isBookLost = Save.Notes[LostBookKey] == roomid;
        if (!isBookLost && (!WasWon || Save.base_lg.QuestActivityBox_CanCollection(GetCollectionID())))
            CreateCollection();
        if (!WasWon || Save.Notes[KeyholeKey] != roomid)
            return;
        // After the hero has used the keyhole, the server no longer names a treasure monster.
        var keyhole = Tables.ChaseAndRun.GetBeanById(GetTreasureRoomID())?.GoodsID ?? 0;
        if (keyhole > 0)
            CreateGoodExtra(keyhole, width / 2, height / 2);
    }

    /// <summary>Brings back the trader whom the hero has met in this room. He stands in a corner, out of the way to the doors.</summary>
    public void RestoreTrader()
    {
        if (Run.BlackShopIDDict.Count > 0)
            CreateGoodExtra(TraderGoods, x: 2, y: 2);
    }

    /// <summary>Lets the hearts of a won room lie there again. Where the fight comes again, its monsters bring new ones.</summary>
    private void RestoreHearts()
    {
        if (!WasWon)
            Save.RoomChance.Hearts = 0;
        for (var hearts = Save.RoomChance.Hearts; hearts > 0; hearts--)
            After(1, DropHeart); // what falls before the hero is there is cleared away
    }

    /// <summary>Not at the hero's feet, where it would be gone at once.</summary>
    private void DropHeart()
    {
        var (x, y) = GetRanEmptyPos(maxRadius: 5, minRadius: 3);
        Save.RoomChance.Hearts--; // it is counted again when it falls
        GameLogic.Release.Mode.CreateGoods(GetWorldPosition(x, y), [new(FoodType.eHP, FoodOneType.eHP0020, 0)], radius: 0);
    }

    /// <summary>Places the keyhole that a treasure monster has left, near the cell where it fell.</summary>
    public void CreateKeyhole([IdOf("Goods_goods")] int keyhole, RoomCell cell)
    {
        Save.Notes[KeyholeKey] = roomid;
        var (x, y) = GetNearestApart(cell);
        CreateGoodExtra(keyhole, x, y);
    }

    /// <summary>Notes that the book of this room is gone, because the hero was too slow.</summary>
    public void NoteLostBook() => Save.Notes[LostBookKey] = roomid;

    public bool IsTreasureRoom() => GetTreasureRoomID() != -1;

    /// <summary>The treasure monster that the server has chosen for this room; -1 for none.</summary>
    public int GetTreasureRoomID() => Save.RunData.StageMonsterData.PreMonsterID;

    /// <summary>Notes the treasure room that belongs to this room, if there is one, and returns the last that was noted.</summary>
    public int GetTreasureRoomChildID() => TreasureChildID = levelMain?.TreasureChildID ?? TreasureChildID;

    public bool IsCollectionRoom() => GetCollectionID() != -1;

    /// <summary>The book that lies in this room; -1 for none.</summary>
    public int GetCollectionID() => Save.RunData.CollectionData.PreCollectionID;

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
        CreateGoodAgain(Tables.Config_config.GetValue<int>(BookRow), maxRadius: 0, minRadius: 0);
    }

    private static void OpenSeasonModel(SeasonModelProxy.Transfer sign)
    {
        WindowUI.CloseWindow(WindowID.WindowID_SeasonModel);
        WindowUI.ShowWindow(WindowID.WindowID_SeasonModel, new SeasonModelProxy(sign));
    }

    private void ReadSeasonSkill()
    {
        seasonSkillType = Save.GetPlayerPrefs("SeasonSkillType", "Type");
        seasonSkillRoomID = Save.GetPlayerPrefs("SeasonSkillCid", "ID");
    }

    private void ReadGodTypes()
    {
        godTypes = GetLevelmain2()?.GodType;
        mustReadGodTypes = false;
    }

    /// <summary>Forgets the gods of the season, because the next stage may have others.</summary>
    private void ClearSeasonTypes()
    {
        godTypes = null;
        mustReadGodTypes = true;
    }
}
