using Game.Battle;

namespace Screens.Battle;

/// <summary>
/// A wheel whose prizes the player keeps after the run. The server draws a field and pays its prize, and the pointer stops there.
/// </summary>
internal sealed class DrawnWheel
{
    private const float AnswerTimeoutSeconds = 6;

    private readonly GameTurnTableCtrl wheel;
    private readonly LuckWheel kind;
    private readonly Action<TurnTableData> onEnd;
    private List<TurnTableData> fields = [];
    private TurnTableData? drawnField;
    private Sequence? answerTimeout;

    /// <param name="wheel">The wheel on the screen.</param>
    /// <param name="kind">The kind of wheel, as the server knows it.</param>
    /// <param name="onEnd">Runs when the wheel has stopped. It gets the field that was hit, or an empty one when no answer came.</param>
    public DrawnWheel(GameTurnTableCtrl wheel, LuckWheel kind, Action<TurnTableData> onEnd)
    {
        this.wheel = wheel;
        this.kind = kind;
        this.onEnd = onEnd;
        wheel.TurnEnd = OnStopped;
        wheel.GetDrawnField = () => drawnField;
    }

    /// <summary>How often the server has turned the wheel of this room.</summary>
    private static int TurnCount { get => Save.RoomChance["DrawnTurns"]; set => Save.RoomChance["DrawnTurns"] = value; }

    private static bool HasTurnLeft => TurnCount <= GameLogic.Self?.m_EntityData.TurnTableCount;

    /// <summary>Makes six fields of gold and diamonds from a column of the chapter's row.</summary>
    public static List<TurnTableData> MoneyFields(Func<Stage_Level_stagechapter, string[]?> column, int[] qualities)
    {
        var stage = Tables.Stage_Level_stagechapter.GetBeanByChapter(GameLogic.Hold.BattleData.Level_CurrentStage);
        var prizes = Stage_Level_stagechapter.ReadWheel(stage is null ? null : column(stage));
        return [.. prizes.Zip(qualities, static (prize, quality) => CreateField(prize.Currency, (long)prize.Amount, quality))];
    }

    public void SetFields(List<TurnTableData> prizes)
    {
        fields = prizes;
        drawnField = null;
        wheel.InitGood([.. prizes]);
    }

    /// <summary>Shows a film from the village, and calls when it has ended, unless the wheel is gone by then.</summary>
    public void ShowFilm(Action onEnd)
    {
        if (Save.IsAdFree())
            onEnd();
        else
            WindowUI.ShowAdInsideUI(AdInsideProxy.EnterSource.eGameTurn, () =>
            {
                if (wheel.SceneObject.ActiveInHierarchy)
                    onEnd();
            });
    }

    public void Spin()
    {
        answerTimeout?.Kill();
        drawnField = null;
        var turnIndex = HasTurnLeft ? TurnCount : 0; // the server refuses a first turn that it has paid
        var server = Save.base_lg;
        server.WheelStopped = (stoppedKind, fieldIndex) =>
        {
            if (stoppedKind != (int)kind)
                return;
            drawnField = fields.ElementAtOrDefault(fieldIndex);
            TurnCount = turnIndex + 1;
            if (kind == LuckWheel.Video && turnIndex == 0)
                Save.BattleAd_Use(); // only here, so that a turn without an answer costs no video
        };
        server.Game_LuckTurntable((int)kind, amount: 0, turnIndex); // only the wheel of a room has an amount
        wheel.Init();
        answerTimeout = Tweens.New().InRealTime().Wait(AnswerTimeoutSeconds).Call(() =>
        {
            if (drawnField is not null)
                return;
            TipsUIManager.Instance.Show(ETips.Tips_NetError);
            GiveUp();
        });
        // The server answers without a field when this wheel has already paid, as after a resumed run.
        server.AfterAnswer(() =>
        {
            if (drawnField is null && answerTimeout.IsAlive)
                GiveUp();
        });
    }

    public void Stop()
    {
        Save.base_lg.WheelStopped = null;
        answerTimeout?.Kill();
        wheel.DeInit();
    }

    private static TurnTableData CreateField(int currency, long amount, int quality)
    {
        if (amount == 0)
            return new() { type = TurnTableType.Empty, quality = quality };
        var type = currency == Currency.Gold ? TurnTableType.Gold : TurnTableType.Diamond;
        return new() { type = type, value = amount, quality = quality };
    }

    private void OnStopped(TurnTableData field)
    {
        if (HasTurnLeft)
            Spin();
        else
            onEnd(field);
    }

    private void GiveUp()
    {
        answerTimeout?.Kill();
        wheel.DeInit();
        onEnd(new() { type = TurnTableType.Empty });
    }
}
