using Game.App;
using Game.Save;
using Game.Services;

namespace Game.Battle;

// The box of shadows. It comes when a room is won, and opens after another fight.
public sealed partial class MapCreator
{
    private const int BoxGoods = 9027;
    private const int BoxSound = 1040038;
    private const float IntroductionSeconds = 3.5f;

    /// <summary>The box of this battle; null until a room was won.</summary>
    public HellBoxData? HellBox { get; private set; }

    public bool IsHellBoxFighting => HellBox?.IsHellBoxFighting == true;

    /// <summary>Whether there is a box with monsters. The first call draws them.</summary>
    public bool HaveHellBox => HellBox is { HellBoxType: not HellBoxData.None } box && box.InitMonsterData();

    public List<LocalSave.RewardData> HellBoxRewardList => HellBox?.HellBoxRewardList ?? [];

    /// <summary>Called when a room is won. The server may have granted a box for it.</summary>
    public void InitHellBoxData()
    {
        HellBox ??= new();
        HellBox.Choose(levelMain?.HellTreasureRule ?? []);
    }

    /// <summary>Lets the box come or open when the last monster is dead. True if the room has to wait for it.</summary>
    public bool TryStartHellBox()
    {
        InitHellBoxData();
        if (!HaveHellBox)
            return false;
        if (HellBox!.IsFail)
        {
            HellBox.Forget();
            return false;
        }

        if (HellBox.CanPassHellBox)
            HellBox.OpenBox();
        else if (HellBox.HellBoxItem is not { IsRunning: true })
            CreateBox();
        return true;
    }

    public void CreateBox()
    {
        HellBox!.IsHellBoxFighting = false;
        if (GameLogic.Self is not null)
            DropHellBox();
    }

    public void DropHellBox()
    {
        var (x, y) = FreeCellBesideHero(randMin: 3, randMax: 5);
        CreateGoodExtra(BoxGoods, x, y);
        SoundManager.Instance?.PlayUI(BoxSound);
    }

    /// <summary>Called when the player refuses the fight. The room goes on without the box.</summary>
    public void GiveUpHellBox()
    {
        HellBox?.GiveUp();
        Rooms?.OnCreateEventOnCall?.Invoke();
    }

    /// <summary>Lets the monsters of the box come.</summary>
    public void CreateHellBoxMonster()
    {
        if (HellBox is not { MonsterData: { } wave } box)
            return;
        box.IsHellBoxFighting = true;
        ranMonsterData = wave;
        survivalSeconds = 0; // the clock of the room is over; the box has its own
        isTimeOver = false;
        ShowSeasonModel(start: true, success: false, BoxSign);
        PlayRanEffect(SignEffect);
        SoundManager.Instance?.PlayUI(Sounds.News);
        After(IntroductionSeconds, () =>
        {
            isRanMonster = true;
            DestoryRanEffect();
            Tables.Level_monsterMain.UpdateMonsterList(wave, percent: 0);
            box.Begin();
            CreateMonster(wave.Count < 1 ? wave.MaxCount : wave.Count, allAtOnce: true, doorIndex: 0, order: 0);
            SendHellBoxUI();
        });
    }

    /// <summary>Shows the time for the fight. Who must not be hurt has as much time as he likes.</summary>
    public void SendHellBoxUI()
    {
        waveData.maxwave = max_wave;
        waveData.currentwave = currentWave;
        waveData.lasttime = HellBox!.NormelTotleTime;
        waveData.showui = HellBox.HellBoxType != HellBoxData.Unhurt;
        waveData.isTimeMode = true;
        waveData.isSurvialTime = false;
        waveData.skillSurvialTime = 0;
        waveData.sceneTableSurvialTime = 0;
        Notice.Send(NotifyConst.BattleUI.BattleUI_level_wave_update, waveData);
    }

    /// <summary>Called for each second of the fight.</summary>
    public void SetHellBoxProgress(float secondsLeft) => HellBox?.SetTime(secondsLeft);
}
