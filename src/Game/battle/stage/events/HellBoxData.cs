using Game.Save;

namespace Game.Battle;

/// <summary>
/// The state of the box of shadows, from when the server grants it until the player has its reward or has lost the fight. While one
/// box is open, no other comes.
/// </summary>
public sealed partial class HellBoxData(int type = HellBoxData.None)
{
    public const int None = 0, Timed = 1, TimedWithExtra = 2, Unhurt = 3;

    /// <summary>The row of Config_config that switches the boxes on, with a value of at least 1.</summary>
    private const int SwitchRow = 10098;

    /// <summary>The percentage of the time that is left when the fight begins. Its reward is that of a perfect fight.</summary>
    private const int FullTimePercent = 100;

    private bool wereMonstersDrawn, canGetReward, wasRewardRequested;
    private float progress = 1;
    private int percentLeft = FullTimePercent;
    private int minMonsterID, maxMonsterID;

    /// <summary>Seconds for the fight.</summary>
    public int NormelTotleTime { get; private set; }

    /// <summary>Seconds that must be left for the extra reward.</summary>
    public int ChallengeTotleTime { get; private set; }

    /// <summary>The reward of a perfect fight, then the extra one.</summary>
    public List<LocalSave.RewardData> HellBoxRewardList { get; } = [];

    /// <summary>The rewards for each percentage of the time that is left.</summary>
    public LocalSave.RewardData?[] HellBoxProgressRewardList { get; private set; } = [];

    public int HellBoxType { get; private set; } = type;

    public bool IsHellBoxFighting { get; set; }

    /// <summary>Whether the hero was hurt in a fight that allows no hit.</summary>
    public bool IsHellBoxGetHit { get; private set; }

    /// <summary>Whether the fight for the box has begun.</summary>
    public bool CanPassHellBox { get; private set; }

    public bool IsFail { get; private set; }

    public HellBox? HellBoxItem { get; set; }

    public Level_monsterMain? MonsterData { get; private set; }

    public bool CanGetReward => canGetReward;

    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>Takes the box that the server has granted, if the room has a rule for its kind.</summary>
    public void Choose(DBCKeyValue[] rules)
    {
        if (Tables.Config_config.GetValue<int>(SwitchRow) < 1 || HellBoxType != None)
            return;
        Init();
        var granted = LocalSave.Instance.RunData.TreasureBox;
        Debug.LogFormat("TreasureBox-->>   boxType:{0}   boxID:{1}", granted.HellTreasureKeyID, granted.HellTreasureID);
        foreach (var rule in rules)
            if (rule.KeyInt == granted.HellTreasureKeyID && SetDate(rule, granted.HellTreasureID))
            {
                HellBoxType = granted.HellTreasureKeyID;
                return;
            }

        granted.CleanUp();
    }

    public void Init()
    {
        HellBoxType = None;
        MonsterData = null;
        progress = 1;
        percentLeft = FullTimePercent;
        IsHellBoxGetHit = false;
        CanPassHellBox = false;
        IsFail = false;
        canGetReward = false;
        wasRewardRequested = false;
        wereMonstersDrawn = false;
        HellBoxRewardList.Clear();
    }

    /// <summary>
    /// Reads times and monsters from the room's rule, and the rewards from the row of the box. False when there are none.
    /// </summary>
    public bool SetDate(DBCKeyValue rule, int rewardID)
    {
        if (rule.IntArray is not [var seconds, var extraRewardSeconds, var firstMonsterID, var lastMonsterID]
            || Tables.HellTreasure.GetBeanById(rewardID) is not { } row)
            return false;
        NormelTotleTime = seconds;
        ChallengeTotleTime = extraRewardSeconds;
        minMonsterID = firstMonsterID;
        maxMonsterID = lastMonsterID;
        var byProgress = row.PlayReward1 ?? [];
        HellBoxProgressRewardList = new LocalSave.RewardData?[byProgress.Length];
        foreach (var entry in byProgress)
        {
            if (entry.KeyInt >= 1 && entry.KeyInt <= byProgress.Length)
                HellBoxProgressRewardList[entry.KeyInt - 1] = GetRewardData(entry);
            if (entry.KeyInt == FullTimePercent)
                InitReward(entry);
        }

        InitReward(row.PlayReward2?.FirstOrDefault());
        InitReward(row.PlayReward3?.FirstOrDefault());
        return HellBoxRewardList.Count > 0;
    }

    /// <summary>Whether a rule has its four numbers: two times and two monsters.</summary>
    [ForScripts]
    public static bool IsDataRight(DBCKeyValue rule) => rule.IntArray is [_, _, _, _];

    public static LocalSave.RewardData? GetRewardData(DBCKeyValue? rewardKeyValue) =>
        rewardKeyValue is null ? null : new[] { rewardKeyValue }.Rewards().FirstOrDefault();

    /// <summary>
    /// Draws the monsters of the fight, only once. Monsters in waves have a clock of their own and are left out. False if there are none.
    /// </summary>
    public bool InitMonsterData()
    {
        if (wereMonstersDrawn)
            return MonsterData is not null;
        wereMonstersDrawn = true;
        var ids = Enumerable.Range(minMonsterID, Math.Max(0, maxMonsterID - minMonsterID + 1)).ToList();
        while (MonsterData is null && ids.Count > 0)
        {
            var index = GameRandom.Range(0, ids.Count);
            if (Tables.Level_monsterMain.GetMonsterData(ids[index], update: false) is { Wave: < 1 } row)
                MonsterData = row;
            ids.RemoveAt(index);
        }

        Debug.LogFormat("hell box MonsterData :{0}", MonsterData?.ID);
        return MonsterData is not null;
    }

    /// <summary>Called when the monsters come. From now on hits and seconds count.</summary>
    public void Begin()
    {
        IsHellBoxGetHit = false;
        CanPassHellBox = true;
    }

    public void GiveUp()
    {
        MonsterData = null;
        Forget();
        HellBoxItem?.BoxFail();
    }

    /// <summary>Forgets the box, so that the room goes on without it and no later kill brings it back.</summary>
    public void Forget()
    {
        IsFail = false;
        HellBoxType = None;
        IsHellBoxFighting = false;
        LocalSave.Instance.RunData.TreasureBox.CleanUp();
    }

    /// <summary>Called when the hero was hurt.</summary>
    public void OnHurt()
    {
        if (HellBoxType != Unhurt || !IsHellBoxFighting || !CanPassHellBox || IsHellBoxGetHit)
            return;
        IsHellBoxGetHit = IsFail = true;
        HellBoxItem?.BoxFail();
    }

    public void SetTime(float secondsLeft)
    {
        if (HellBoxItem is null || HellBoxType == Unhurt || IsFail)
            return;
        HellBoxItem.SetHellBoxProgress(secondsLeft, GetHellBoxProgress(secondsLeft), GetHellBoxProgressIndex());
        IsFail = progress <= 0;
    }

    /// <summary>Notes how much time is left, and returns it as a part of the whole time.</summary>
    public float GetHellBoxProgress(float secondsLeft)
    {
        progress = secondsLeft <= 0 ? 0 : secondsLeft / NormelTotleTime;
        percentLeft = PercentOf(secondsLeft, NormelTotleTime);
        return progress;
    }

    /// <summary>What part of the whole time some seconds are, in whole percent. The box and the server both use it.</summary>
    public static int PercentOf(float seconds, int totalSeconds) => (int)(Math.Clamp(seconds / totalSeconds, 0, 1) * 100);

    /// <summary>The percentage of the time that was left when <see cref="GetHellBoxProgress"/> was called last.</summary>
    public int GetHellBoxProgressIndex() => percentLeft;

    /// <summary>Ends the fight as won. Called when no monster is left.</summary>
    public void FinishFight()
    {
        if (!IsHellBoxFighting || !CanPassHellBox || IsFail)
            return;
        IsHellBoxFighting = false;
        canGetReward = true;
    }

    /// <summary>Whether enough time is left for the extra reward.</summary>
    public bool IsPassChallenge() =>
        HellBoxType == TimedWithExtra && ChallengeTotleTime > 0
            && progress >= Math.Clamp(ChallengeTotleTime / (float)NormelTotleTime, 0, 1);

    public void OpenBox() => HellBoxItem?.OpenBox();

    private void InitReward(DBCKeyValue? rewardKeyValue)
    {
        if (GetRewardData(rewardKeyValue) is { } reward)
            HellBoxRewardList.Add(reward);
    }
}
