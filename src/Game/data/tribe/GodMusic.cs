namespace ClientLogic.Data;

/// <summary>The temple of music.</summary>
[DataRecord]
public sealed partial class DGodMusic
{
    /// <summary>Values of FinalRewardStatus: the gift for all melodies can be taken, or only looked at.</summary>
    public const byte FinalRewardReady = 1, FinalRewardShown = 2;

    [Wire] public readonly CustomBitArray MusicList = new(128); // completed
    [Wire] public readonly CustomBitArray StoriesList = new(1024); // unlocked
    [Wire] public readonly CustomBitArray BigRewardList = new(128); // reward taken
    [Wire] public readonly CustomBitArray StoriesRewardList = new(1024); // reward taken
    [Wire] public uint LastDaily; // day number of the last story unlocked by the day
    [Wire] public int CurMusicID = -1;
    [Wire] public int ProcessID = -1; // the melody whose stories are being unlocked
    [Wire] public uint OneDayTime; // seconds online earlier today
    [Wire] public byte FinalRewardStatus; // 0, Ready or Shown

    public void OnDaliyReset() => OneDayTime = 0;

    public void OnLogout(uint gameTime) => OneDayTime = gameTime;
}
