using Game.App;
using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>A sign that announces what begins in this room, such as a race, or how that ended. The sign closes by itself.</summary>
[Window(WindowID.WindowID_SeasonModel, "battleui/SeasonModelPanel", IsPop = false, State = WindowState.Uncounted)]
public sealed partial class SeasonModelUICtrl : MediatorCtrlBase
{
    private const int Race = 0, Tower = 1, Farewell = 2, Taunt = 3, Immortal = 4, Box = 5; // types of signs
    private const int TowerEffect = 10008319, LongRaceEffect = 10008495, VersusEffect = 10008523, GrowEffect = 10009070;
    private const float GrowEffectSeconds = 2;

    /// <summary>How far from the middle of the screen somebody speaks.</summary>
    private const float TalkDistance = 275;

    /// <summary>In the immortal's game: how many rooms a phase has, and by how many percent the immortal is stronger after it.</summary>
    private const int RoomsPerPhase = 10, BonusPerPhase = 20;

    /// <summary>What the rival says before a race, when he has lost and when he has won. He comes often, so he has more than one joke.</summary>
    private static readonly string[]
        openings = ["勇士，让我们来比比看谁击败的怪物多！", "追猎开场2", "追猎开场3", "追猎开场4"],
        praises = ["我输了，勇士，你真棒！", "追猎认输2", "追猎认输3", "追猎认输4"],
        consolations = ["你还欠点火候，勇士，再接再厉。", "追猎得胜2", "追猎得胜3", "追猎得胜4"];

    [View] private Label TitleText = null!, DesText = null!, RuleText = null!, Tips = null!, YSZ_state_Text = null!, YSZ_info_Text = null!;
    [View] private Image Icon = null!, ZhuiLieBiSai = null!;
    [View]
    private SceneObject TalkGroup = null!, Group = null!, TitleIcon = null!,
        HellBoxIcon = null!, YongShengZheRule = null!, YongShengZhe = null!;
    [View] private Transform EffectTrans = null!, VSTrans = null!, UnderlineTrans = null!;

    private readonly EffectLoader effect = new(), versusEffect = new();
    private SeasonModelProxy.Transfer sign = new();

    /// <summary>Which of his lines the rival says. It changes from race to race, and fits at its end to how it began.</summary>
    private int line;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    private static bool IsFriendlyRace => Map.HuntingType == MapCreator.FriendlyRace;

    private static bool IsLongRace => Map.SeasonRoomType == MapCreator.ManyRooms;

    private bool IsRaceEnd => sign is { showType: Race, bStart: false };

    public override void OnLanguageChange()
    {
        Group.SetActive(sign is { bStart: true, showType: Race or Tower or Immortal or Box });
        DesText.Text = "";
        RuleText.Text = "";
        switch (sign.showType)
        {
            case Race:
                TitleText.Text = Text(IsFriendlyRace ? "友谊赛" : "淘汰赛");
                DesText.Text = IsLongRace ? Text("全程竞赛") : "";
                var rule = (IsLongRace, IsFriendlyRace) switch
                {
                    (true, true) => "全程友谊赛描述",
                    (false, true) => "友谊赛描述",
                    (true, false) => "全程淘汰赛描述",
                    _ => "淘汰赛描述",
                };
                RuleText.Text = Text(rule, Save.RunData.HuntingRoomIndex);
                Tips.Text = Text(openings[line]);
                break;
            case Tower:
                TitleText.Text = Text("塔防挑战");
                break;
            case Farewell:
                Tips.Text = Text((sign.bSuccess ? praises : consolations)[line]);
                break;
            case Taunt:
                Tips.Text = Text("凡人，你有点本事，游戏继续");
                break;
            case Immortal:
                TitleText.Text = Text("永生者游戏");
                break;
            case Box:
                TitleText.Text = Text("地狱宝箱");
                break;
        }

        RuleText.Transform.Parent!.SceneObject.SetActive(RuleText.Text.Length > 0);
    }

    protected override void OnInit() => TalkGroup.SetActive(false);

    protected override void OnOpen()
    {
        if (SeasonModelProxy.Arguments is not { } openedSign)
            return;
        sign = openedSign;
        if (sign is { showType: Race, bStart: true })
            line = GameRandom.Range(0, openings.Length);
        ShowModel();
        if (!IsRaceEnd)
            return;
        // At the end of a race, the doors stay closed until the rival has left. A lost race is over at once, even in many rooms.
        var isRaceOver = !IsLongRace || !sign.bSuccess || GameLogic.Release.Mode.RoomGenerate?.IsHuntingEnd() != false;
        if (isRaceOver)
            Map.SetHuntingOpen(false);
        WindowUI.ShowWindow(WindowID.WindowID_ResultUI, new ResultProxy(new() { bSuccess = sign.bSuccess, bSeason = true }));
    }

    protected override void OnClose()
    {
        effect.StopLoad();
        versusEffect.StopLoad();
        TalkGroup.SetActive(false);
        // The rival leaves here, so that the doors open even if another sign replaces this one.
        if (IsRaceEnd && Map.GetSkywalker() is EntityPartBody1828 rival && rival.Exists())
            rival.SetDrop(sign.bSuccess);
    }

    private void ShowModel()
    {
        var type = sign.showType;
        if (sign.bStart && type is Race or Tower)
            SoundManager.Instance?.PlayUI(type == Race && !IsFriendlyRace ? Sounds.Knockout : Sounds.News);
        ShowParts(type);
        if (type == Immortal)
            ShowPhase();
        var secondsUntilStart = type == Race ? 2 : 1;
        var secondsUntilClose = IsRaceEnd ? 1 : 3;
        var steps = mSequencePool.Get().Wait(secondsUntilStart).Call(PlayStart);
        if (type == Race && sign.bStart)
            steps.Wait(1).Call(() =>
            {
                TalkGroup.SetActive(true);
                versusEffect.PlayUIEffect(VersusEffect, VSTrans);
            });
        steps.Wait(secondsUntilClose).Call(static () => WindowUI.CloseWindow(WindowID.WindowID_SeasonModel));
    }

    private void ShowParts(int type)
    {
        Icon.SceneObject.SetActive(type == Race);
        if (type == Race)
            SpriteManager.GetUICommon((IsLongRace ? "QuanCheng" : "") + (IsFriendlyRace ? "YouYi" : "TaoTai"), Icon);
        TitleIcon.SetActive(type == Tower);
        HellBoxIcon.SetActive(type == Box);
        YongShengZheRule.SetActive(type == Immortal);
        YongShengZhe.SetActive(type == Taunt);
        ZhuiLieBiSai.SceneObject.SetActive(type is Race or Farewell);
        if (type is Race or Farewell)
            SpriteManager.GetUICommon($"Rival_{Tables.Level_monsterMain.GetSkywalkerID(Map.HuntingRoomID)}", ZhuiLieBiSai);
        var isOnlyTalk = type is Farewell or Taunt;
        TalkGroup.SetActive(isOnlyTalk);
        // The other half of the screen is free then, if the hero stands in this one.
        var isAbove = isOnlyTalk && GameLogic.Self is { } hero && Utils.WorldToUIPoint(hero.position).Y < 0;
        TalkGroup.Transform.LocalPosition = new(0, isAbove ? TalkDistance : -TalkDistance, 0);
    }

    private void PlayStart()
    {
        if (!sign.bStart)
            return;
        if (sign.showType == Tower)
            effect.PlayUIEffect(TowerEffect, EffectTrans);
        else if (sign.showType == Race && IsLongRace)
        {
            SoundManager.Instance?.PlayUI(Sounds.LongGame);
            effect.PlayUIEffect(LongRaceEffect, UnderlineTrans);
        }
    }

    /// <summary>Tells which phase of the immortal's game begins, and how strong he is in it.</summary>
    private void ShowPhase()
    {
        var phase = Map.RoomID / RoomsPerPhase;
        var bonus = phase * BonusPerPhase;
        SoundManager.Instance?.PlayUI(Sounds.News);
        YSZ_state_Text.Text = Text("第%s1阶段", phase + 1);
        YSZ_info_Text.Text = $"{Text("永生者本次战斗获得加成：")}\n{bonus}%{Text("Up_Attack")}\n{bonus}%{Text("Up_HPMax")}";
        mSequencePool.After(3.5f, () =>
        {
            // The effect outlives the sign.
            var battle = Map.GetBattleTrans()?.Transform;
            GameLogic.PlayUIEffect(GrowEffect, battle, effectGo: null, isShow: true, playSound: true, (effect, _) =>
            {
                effect.Transform.Position = YSZ_info_Text.Transform.Position;
                GameLogic.EffectAutoDespawn(effect, GrowEffectSeconds);
            });
            Save.SetCustomData(PlayerSlot.ImmortalBuffs, bonus);
            Notice.Send(NotifyConst.On_UpdataImmortalBuffCount_OnCall);
        });
    }
}
