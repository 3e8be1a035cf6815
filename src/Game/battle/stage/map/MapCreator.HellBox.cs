using Game.App;
using Game.Save;
using Game.Services;

namespace Game.Battle;

// The box of shadows: it comes when a room is won, and opens for who dares to fight once more.
public sealed partial class MapCreator
{
    private const int BoxGoods = 9027, BoxSound = 1040038;
    private const float Introduction = 3.5f;

    /// <summary>The box of this battle; null until a room was won.</summary>
    public HellBoxData? HellBox { get; private set; }

    public bool IsHellBoxFighting => HellBox?.IsHellBoxFighting == true;

    /// <summary>Whether a box waits whose monsters are known. The first question draws them.</summary>
    public bool HaveHellBox => HellBox is { HellBoxType: not 0 } box && box.InitMonsterData();

    public List<LocalSave.RewardData> HellBoxRewardList => HellBox?.HellBoxRewardList ?? [];

    /// <summary>A room is won: perhaps the server has granted a box for it.</summary>
    public void InitHellBoxData()
    {
        HellBox ??= new();
        HellBox.Choose(levelMain?.HellTreasureRule ?? []);
    }

    /// <summary>Whether the box has to be dealt with before the room goes on. Asked when the last monster is dead.</summary>
    public bool WaitsForHellBox()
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
        var (x, y) = DropCell(3, 5);
        CreateGoodExtra(BoxGoods, x, y);
        SoundManager.Instance?.PlayUI(BoxSound);
    }

    /// <summary>Gives the box up, when the player does not dare. The room goes on.</summary>
    public void GiveUpHellBox()
    {
        HellBox?.GiveUp();
        Rooms?.OnCreateEventOnCall?.Invoke();
    }

    /// <summary>Lets the wave of the box come, which the hero has dared to fight.</summary>
    public void CreateHellBoxMonster()
    {
        if (HellBox is not { MonsterData: { } wave } box)
            return;
        box.IsHellBoxFighting = true;
        ranMonsterData = wave;
        survivalTime = 0; // the box has a clock of its own, and the room's is over
        ShowSeasonModel(true, false, 5);
        PlayRanEffect(SignEffect);
        SoundManager.Instance?.PlayUI(Sounds.News);
        After(Introduction, () =>
        {
            isRanMonster = true;
            DestoryRanEffect();
            Tables.Level_monsterMain.UpdateMonsterList(wave, 0);
            box.Begin();
            CreateMonster(wave.Count < 1 ? wave.MaxCount : wave.Count, true, 0, 0);
            SendHellBoxUI();
        });
    }

    /// <summary>Shows how much time is left.</summary>
    public void SendHellBoxUI()
    {
        waveData.maxwave = max_wave;
        waveData.currentwave = waveroomCurrentwave;
        waveData.lasttime = HellBox!.NormelTotleTime;
        waveData.showui = true;
        waveData.isTimeMode = true;
        waveData.isSurvialTime = false;
        waveData.skillSurvialTime = 0;
        waveData.sceneTableSurvialTime = 0;
        Notice.Send(NotifyConst.BattleUI.BattleUI_level_wave_update, waveData);
    }

    /// <summary>A second has passed on the clock.</summary>
    public void SetHellBoxProgress(float timeNow) => HellBox?.SetTime(timeNow);
}
