namespace TableTool;

/// <summary>
/// A form that a room of a stage can have. All rows with the same number in the same template are forms of one room, and a battle uses one
/// of them. Rates and chances are in per cent.
/// </summary>
[TableRow("Scene")]
public sealed partial class Level_main
{
    public int ID = -1;
    public int StationType = -1; // mode
    public int StageID = -1;
    public int StageTemplate = -1;
    public int StageType = -1;
    public int ChildID = -1; // number of the room
    public int RanID = -1; // rows that can stand for each other
    public DBCKeyValue[]? GoldRoom; // by week: the chance that a door leads to a gold room
    [IdOf("RoomConfig")] public DBCKeyValue[]? GoldRoomID, SkillRoomID; // by week: that gold room, and the room behind all other doors
    public DBCKeyValue[]? DropID;
    public int WizardID = -1, WizardChildID = -1, WizardRoomID = -1; // the wizard's chance, his side room, his row in RoomConfig
    public int ArtisanRoom = -1, ArtisanRoomID = -1;
    public int GodRoom = -1, GodRoomID = -1;
    public int TurntableRoom = -1, TurntableRoomID = -1;
    public int SpringRoom = -1, SpringRoomID = -1; // chance, room
    public int LightRoomID = -1, LightRoomIDRate = -1;
    public int WindRoomID = -1;
    public int TreasureChildID = -1;
    public int HuntingRoomID = -1;
    public DBCKeyValue[]? HuntingType;
    public DBCKeyValue[]? SeasonTID;
    public int CollectionID = -1;
    public DBCKeyValue[]? GodType;
    public int WayNum = -1; // doors
    public int StartMapID = -1, EndMapID = -1;
    public int StartMonsterID = -1, EndMonsterID = -1;
    [IdOf("LevelMonsterMain")] public int RanStartID = -1, RanEndID = -1; // monsters that come at random
    public int WaveNum = -1;
    public int RepTimeLimit = -1;
    [IdOf("Sound_sound")] public int MusicSoundID = -1;
    public DBCKeyValue[]? GoodsConfig;
    public DBCKeyValue[]? HellTreasureRule;

    /// <summary>Always 0: no room leads to a trader, he comes to the hero.</summary>
    public int TraderID => 0;

    /// <inheritdoc cref="TraderID"/>
    [ForScripts]
    public int TraderRoomID => 0;

    /// <summary>The room behind a door that shows a sign: an artisan, a god, a turntable. 0 when there is none.</summary>
    public int SignRoomID
    {
        get
        {
            if (ArtisanRoom == 1)
                return ArtisanRoomID;
            if (GodRoom == 1)
                return GodRoomID;
            return TurntableRoom == 1 ? TurntableRoomID : 0;
        }
    }

    public bool IsSignRoom => ArtisanRoom == 1 || GodRoom == 1 || TurntableRoom == 1;
}
