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
    [Rewards] public DBCKeyValue[]? GenBigReward, BigReward; // for the whole track, and with a village scene

    public sealed record SignReward(int NoteID, int StoryID, List<RewardData> RewardList);

    /// <summary>The notes of the track in their order. Unused columns are left out.</summary>
    public List<SignReward> SignRewardList { get; } = [];

    partial void OnRead(RowData row)
    {
        for (var i = 0; i < Note.Length; i++)
            if (Note[i] >= 0)
                SignRewardList.Add(new(Note[i], Stories[i], Reward[i].Rewards(itemType: (int)PropType.eEquip)));
    }
}

public sealed class God_MusicModel(LocalModelManager tables) : LocalModel<God_Music, int>(tables)
{
    private Dictionary<int, God_Music>? tracksWithNotes;

    /// <summary>The tracks that have notes.</summary>
    public Dictionary<int, God_Music> GetGodMusicDict() =>
        tracksWithNotes ??= GetAllBeans().Where(track => track.SignRewardList.Count > 0).DistinctBy(track => track.ID)
            .ToDictionary(track => track.ID);

    /// <summary>The reward for all tracks together: the one that names the last track.</summary>
    public DBCKeyValue[]? GetFinalReward()
    {
        var gifts = Tables.God_MusicFinalReward.GetAllBeans();
        var lastTrackID = GetGodMusicDict().Keys.DefaultIfEmpty().Max();
        return (gifts.Find(gift => gift.EndMusicID == lastTrackID) ?? gifts.FirstOrDefault())?.FinalReward;
    }

    protected override void OnReload() => tracksWithNotes = null;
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

/// <summary>A burden that the player may take on in the realm of the gods.</summary>
[TableRow]
public sealed partial class Skill_gods
{
    public int ID = -1;
    [IdOf("Skill_skill")] public int SkillID = -1;
    public int GodType = -1; // 2: its strength is shown in per cent
    public int FirstGod = -1, God = -1, MaxGod = -1; // steps of the first level, of each further one, and the most of them

    private int FurtherLevelSteps => God > 0 ? God : FirstGod;

    /// <summary>The burden after one more level, or one less.</summary>
    public int Next(int burden, bool add)
    {
        if (add)
            return Math.Min(MaxGod, burden < FirstGod ? FirstGod : burden + FurtherLevelSteps);
        return burden <= FirstGod ? 0 : Math.Max(FirstGod, burden - FurtherLevelSteps);
    }
}

/// <summary>A page of a legend.</summary>
[TableRow]
public sealed partial class God_MusicStories
{
    public int ID = -1;
    public int Flag = -1; // the bit that records it as read
}

/// <summary>A gift for all melodies of a round.</summary>
[TableRow]
public sealed partial class God_MusicFinalReward
{
    public int ID = -1;
    public int EndMusicID = -1; // last melody
    [Rewards] public DBCKeyValue[]? FinalReward;
}
