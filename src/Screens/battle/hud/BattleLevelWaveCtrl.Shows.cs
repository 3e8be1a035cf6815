using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

/// <summary>What the clock of a room says, and the effects around it.</summary>
public sealed partial class BattleLevelWaveCtrl
{
    /// <summary>Where the line stands. The time to survive stands lower, and lowest when the room has a time of its own too.</summary>
    private const float RowY = -177, SurvivalY = -418, SecondRowY = -377;

    private const int RoomEffect = 10008062, BattleEffect = 10008063, FiveInChinese = 10008064, FiveInEnglish = 10008130;
    private const int HurtEffect = 1000923, TimeOverEffect = 1000924;

    [View] private RectTransform mEffectTran1 = null!, mEffectTran2 = null!;

    private readonly EffectLoader fiveSeconds = new();
    private EffectLoader? roomEffect, battleEffect;
    private SceneObject? effectGo;

    private static LanguageManager Texts => LanguageManager.Instance;

    /// <summary>Minutes, seconds and hundredths.</summary>
    private void ShowClock(float left)
    {
        var rest = Math.Max(0, left);
        var seconds = (int)rest;
        Span<char> words = stackalloc char[8];
        words.TryWrite($"{seconds % 3600 / 60:D2}:{seconds % 60:D2}.{(int)((rest - seconds) * 1000) / 10:D2}", out var length);
        Text_Wave.SetText(words[..length]);
    }

    private void Write(BattleLevelWaveData data)
    {
        var isSurvival = data.isSurvialTime;
        var isDouble = data is { isTimeMode: true, isSceneTableSurvialTime: true, isSkillSurvialTime: true };
        imageBg.Transform.LocalScale = new(isSurvival ? 0 : 1);
        var survivalY = isDouble ? SecondRowY : SurvivalY;
        Place(Text_Wave, isSurvival ? survivalY : RowY, isSurvival);
        if (isDouble)
            WriteRoomTime(data);
        else if (!data.isTimeMode)
            Text_Wave.Text = WaveText(data);
        else if (!isSurvival)
            Text_Wave.Text = TimeText(lastTime, data.lasttime);
        if (data.isTimeMode && isSurvival && lastTime <= Urgent)
            Pulse();
    }

    private string WaveText(BattleLevelWaveData data)
    {
        var wave = Text("battle_level_wave");
        var next = Text("battle_level_nexttime");
        var time = Texts.GetSecond(lastTime);
        return Texts.IsNeedRightToLeft
            ? $"{data.currentwave}/{data.maxwave}：{wave}    {time}: {next}"
            : $"{wave}: {data.currentwave}/{data.maxwave}     {next}: {time}";
    }

    /// <summary>Writes how much of a time is left. The last five seconds are counted aloud where a voice speaks the language.</summary>
    private string TimeText(int now, int total)
    {
        if (now == 5)
            CountFive();
        var mode = Text(Map.IsHellBoxFighting ? "地狱宝箱" : "限时模式");
        var next = Text("battle_level_nexttime");
        var all = Text("总时间");
        var left = Texts.GetSecond(now);
        return Texts.IsNeedRightToLeft ? $"{left}: {next}/{total}: {all}     {mode}" : $"{mode}     {next}: {left}/{all}: {total}";
    }

    private void CountFive()
    {
        var language = Texts.GetLanguageString();
        var isEnglish = language == "EN";
        if (!isEnglish && !language.StartsWith("CN", StringComparison.Ordinal))
            return;
        mEffectTran2.AnchoredPosition = new(isEnglish ? 100 : 40, -170);
        fiveSeconds.PlayUIEffect(isEnglish ? FiveInEnglish : FiveInChinese, mEffectTran2);
    }

    /// <summary>Lets each of the last seconds jump and turn red.</summary>
    private void Pulse()
    {
        var text = Text_Wave;
        Tweens.New().Change(0.3f, part =>
        {
            text.Color = new(1, 1 - part, 1 - part);
            text.Transform.LocalScale = new Vector3(float.Lerp(1.5f, 1, Math.Min(1, part * 1.5f)), 1, 1);
        }).With(text);
    }

    private void PlayRoomEffects(bool timeOver)
    {
        if (Map.GetBattleTrans() is not { } battle)
            return;
        if (roomEffect is null && data?.isSurvialTime == false)
        {
            roomEffect = new();
            roomEffect.PlayUIEffect(RoomEffect, mEffectTran1);
        }

        if (battleEffect is null)
        {
            battleEffect = new();
            battleEffect.PlayUIEffect(BattleEffect, battle.Transform);
        }

        if (!timeOver || GameLogic.Self is not { } hero)
            return;
        hero.PlayEffect(HurtEffect);
        if (effectGo is null)
            hero.PlayEffect(TimeOverEffect, onLoaded: effect => effectGo = effect);
    }

    private void CleanEffect()
    {
        roomEffect?.StopLoad();
        battleEffect?.StopLoad();
        fiveSeconds.StopLoad();
        roomEffect = null;
        battleEffect = null;
        effectGo = null;
    }
}
