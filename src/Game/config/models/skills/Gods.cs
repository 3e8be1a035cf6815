using static Game.Save.LocalSave;

namespace TableTool;

/// <summary>A track of the god of music: notes with their stories and rewards, one a day.</summary>
[TableRow]
public sealed partial class God_Music
{
    public int ID = -1;
    public int Serial = -1;
    public int Type = -1;
    public int Note1 = -1, Note2 = -1, Note3 = -1, Note4 = -1, Note5 = -1, Note6 = -1, Note7 = -1;
    public int Stories1 = -1, Stories2 = -1, Stories3 = -1, Stories4 = -1, Stories5 = -1, Stories6 = -1, Stories7 = -1;
    [Rewards] public DBCKeyValue[]? Reward1, Reward2, Reward3, Reward4, Reward5, Reward6, Reward7;

    public sealed record SignReward(int NoteID, int StoryID, List<RewardData> RewardList);

    /// <summary>The notes that there are.</summary>
    public List<SignReward> SignRewardList { get; private set; } = [];

    partial void OnRead(RowData row)
    {
        (int Note, int Story, DBCKeyValue[]? Reward)[] places =
        [
            (Note1, Stories1, Reward1), (Note2, Stories2, Reward2), (Note3, Stories3, Reward3), (Note4, Stories4, Reward4),
            (Note5, Stories5, Reward5), (Note6, Stories6, Reward6), (Note7, Stories7, Reward7),
        ];
        SignRewardList = [.. places.Where(place => place.Note >= 0).Select(place => new SignReward(place.Note, place.Story, place.Reward.Rewards(itemType: 3)))];
    }
}

public sealed class God_MusicModel(LocalModelManager tables) : LocalModel<God_Music, int>(tables)
{
    private Dictionary<int, God_Music>? withNotes;

    /// <summary>The tracks that have notes.</summary>
    public Dictionary<int, God_Music> GetGodMusicDict() =>
        withNotes ??= GetAllBeans().Where(track => track.SignRewardList.Count > 0).DistinctBy(track => track.ID).ToDictionary(track => track.ID);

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
