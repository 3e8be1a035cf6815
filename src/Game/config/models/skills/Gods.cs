using static Game.Save.LocalSave;

namespace TableTool;

/// <summary>A track of the god of music: notes with their stories and rewards, one a day.</summary>
[TableRow]
public sealed partial class God_Music
{
    public int ID = -1;
    public int Serial = -1;
    public int Type = -1;
    [Numbered(1, 7)] public int[] Note = [], Stories = [];
    [Numbered(1, 7), Rewards] public DBCKeyValue[]?[] Reward = [];

    public sealed record SignReward(int NoteID, int StoryID, List<RewardData> RewardList);

    /// <summary>The notes that there are.</summary>
    public List<SignReward> SignRewardList { get; private set; } = [];

    partial void OnRead(RowData row) => SignRewardList =
    [
        .. Note.Select((note, i) => new SignReward(note, Stories[i], Reward[i].Rewards(itemType: 3))).Where(sign => sign.NoteID >= 0),
    ];
}

public sealed class God_MusicModel(LocalModelManager tables) : LocalModel<God_Music, int>(tables)
{
    private Dictionary<int, God_Music>? withNotes;

    /// <summary>The tracks that have notes.</summary>
    public Dictionary<int, God_Music> GetGodMusicDict() =>
        withNotes ??= GetAllBeans().Where(track => track.SignRewardList.Count > 0).DistinctBy(track => track.ID)
            .ToDictionary(track => track.ID);

    protected override void OnLoaded() => withNotes = null;
}

/// <summary>A wish that the god of wishes can fulfil. Numbers 1, 3 and 5 need something to work on.</summary>
[TableRow]
public sealed partial class God_Wish
{
    public int ID = -1;
    public string? Name;
    public int Chance = -1;
    public int NeedCoins = -1;
    public string? Icon;
    [IdOf("RoomConfig")] public int RoomID = -1;
    public string? Attributes;
    public int GodType = -1;
}
