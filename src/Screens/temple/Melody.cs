using ClientLogic.Data;

namespace Screens.Temple;

/// <summary>A melody of the temple, and how much of it the player knows.</summary>
public sealed class Melody(God_Music row)
{
    private const int First = 1;
    private const int TypeWithKeys = 1; // a type of melodies

    /// <summary>All melodies, in their order.</summary>
    public static IEnumerable<Melody> All => Tables.God_Music.GetGodMusicDict().Values.Select(static row => new Melody(row));

    /// <summary>The number of the melody that is learnt now.</summary>
    public static int Current => Math.Max(First, Record.ProcessID);

    public int ID => row.ID;

    public string Name => Text($"乐神传说_{ID}");

    public IReadOnlyList<God_Music.SignReward> Notes => row.SignRewardList;

    /// <summary>What the chest of the melody holds, without a video and with one.</summary>
    public (List<LocalSave.RewardData> Free, List<LocalSave.RewardData> Video) ChestGifts =>
        (row.GenBigReward.Rewards(), row.BigReward.Rewards());

    /// <summary>Whether the keys light up while the melody is heard.</summary>
    public bool ShowsKeys => row.Type == TypeWithKeys;

    /// <summary>How many notes the player knows. This is also the index of the next one.</summary>
    public int KnownNotes => Notes.TakeWhile(IsKnown).Count();

    public bool IsFullyKnown => KnownNotes == Notes.Count;

    public bool IsSolved => Record.MusicList[ID];

    public bool IsOpened => Record.BigRewardList[ID];

    /// <summary>Whether something of the melody waits for the player.</summary>
    public bool IsDue
    {
        get
        {
            var hasChest = IsSolved && !IsOpened;
            var hasGift = Notes.Any(static note => IsKnown(note) && !IsGiftTaken(note));
            var hasNote = ID == Current && !IsFullyKnown && Save.Music.HasStory;
            return hasChest || hasGift || hasNote;
        }
    }

    private static DGodMusic Record => Save.RunData.MusicData;

    public static Melody? Of(int id) => Tables.God_Music.GetBeanById(id) is { } row ? new(row) : null;

    public static bool IsKnown(God_Music.SignReward note) => Record.StoriesList[Flag(note)];

    public static bool IsGiftTaken(God_Music.SignReward note) => Record.StoriesRewardList[Flag(note)];

    public static int Flag(God_Music.SignReward note) => Tables.God_MusicStories.GetBeanById(note.StoryID)?.Flag ?? -1;

    public List<LocalSave.RewardData> GiftOf(int note) => row.Reward[note].Rewards();
}
