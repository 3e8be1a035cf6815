using Game.Battle;

namespace Screens.Battle;

/// <summary>A wheel whose prizes stay: the server draws the field and pays, and the pointer stops there.</summary>
internal sealed class DrawnWheel
{
    /// <summary>Seconds in which the server has to answer.</summary>
    private const float Patience = 6;

    private readonly GameTurnTableCtrl wheel;
    private readonly LuckWheel kind;
    private List<TurnTableData> fields = [];
    private TurnTableData? drawn;
    private Sequence? waiting;

    /// <param name="end">Told the field that was hit; an empty one when the server did not answer.</param>
    public DrawnWheel(GameTurnTableCtrl wheel, LuckWheel kind, Action<TurnTableData> end)
    {
        this.wheel = wheel;
        this.kind = kind;
        wheel.TurnEnd = end;
        wheel.Drawn = () => drawn;
    }

    /// <summary>Six fields of gold and diamonds, as the chapter has them.</summary>
    public static List<TurnTableData> Money(Func<Stage_Level_stagechapter, string[]?> column, params int[] qualities) =>
    [
        .. Stage_Level_stagechapter.ReadWheel(Tables.Stage_Level_stagechapter.GetBeanByChapter(
            GameLogic.Hold.BattleData.Level_CurrentStage) is { } stage
            ? column(stage)
            : null)
            .Zip(qualities, static (prize, quality) => prize.Amount == 0
                ? new TurnTableData { type = TurnTableType.Empty, quality = quality }
                : new TurnTableData
                {
                    type = prize.Currency == Currency.Gold ? TurnTableType.Gold : TurnTableType.Diamond,
                    value = (long)prize.Amount,
                    quality = quality,
                }),
    ];

    public void Fill(List<TurnTableData> prizes)
    {
        fields = prizes;
        drawn = null;
        wheel.InitGood([.. prizes]);
    }

    public void Spin()
    {
        var server = Save.base_lg;
        server.WheelStopped = (stopped, index) =>
        {
            if (stopped != (int)kind)
                return;
            drawn = fields.ElementAtOrDefault(index);
            if (kind == LuckWheel.Video)
                Save.BattleAd_Use(); // A turn that nobody answered costs none.
        };
        server.Game_LuckTurntable((int)kind, 0, 0);
        wheel.Init();
        waiting = Tweens.New().RealTime().Wait(Patience).Call(() =>
        {
            if (drawn is not null)
                return;
            TipsUIManager.Instance.Show(ETips.Tips_NetError);
            GiveUp();
        });
        // Who comes back to a wheel that has paid is refused.
        server.IfAnswered(() =>
        {
            if (drawn is null && waiting.IsAlive)
                GiveUp();
        });
    }

    public void Stop()
    {
        Save.base_lg.WheelStopped = null;
        waiting?.Kill();
        wheel.DeInit();
    }

    private void GiveUp()
    {
        waiting?.Kill();
        wheel.DeInit();
        wheel.TurnEnd?.Invoke(new() { type = TurnTableType.Empty });
    }
}
