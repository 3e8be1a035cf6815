using System.Numerics;
using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>How the match stands: the bar belongs to whoever has more.</summary>
public sealed partial class BattleMatchDefenceTime_ConditionCtrl : Component, IMatchScreen
{
    private const float Leads = 1.35f, Pulse = 1.5f, PulseTime = 0.1f, Shake = 5;

    [View] private Label Text_Time = null!, Text_Me_Name = null!, Text_Me_Score = null!, Text_Other_Name = null!, Text_Other_Score = null!;
    [View] private RectTransform Progress_BG = null!, Progress_Me = null!, Progress_Other = null!, Progress_Light = null!;
    [View] private BattleMatchDefenceTime_InfoCtrl mInfoCtrl = null!;

    private int scoreMe, scoreOther;
    private Label? tName;
    private Sequence? seqName;

    public void SetTime(int seconds) => Text_Time.Text = Utils.GetSecond2String(seconds);

    public void SetMeName(string name) => Text_Me_Name.Text = name;

    public void SetOtherName(string name) => Text_Other_Name.Text = name;

    public void SetMeScore(int score)
    {
        scoreMe = score;
        Text_Me_Score.Text = $"{score}";
        UpdateBar();
    }

    public void SetOtherScore(int score)
    {
        scoreOther = score;
        Text_Other_Score.Text = $"{score}";
        UpdateBar();
    }

    public bool isWin() => scoreMe > scoreOther;

    public void ShowInfo(string eventname, object? body) => mInfoCtrl.ShowInfo(eventname, body);

    public void End()
    {
        var fallen = SceneObject.GetComponentInChildren<BattleMatchDefenceTime_DeadCtrl>(alsoInactive: true);
        fallen?.Deinit();
        fallen?.Show(false);
    }

    protected override void OnDestroy() => seqName?.Kill();

    private void UpdateBar()
    {
        var allwidth = Progress_BG.Rect.Width;
        if (scoreOther == 0)
        {
            var isAhead = scoreMe != 0;
            Lay(isAhead ? allwidth : allwidth / 2, isAhead ? 0 : allwidth / 2, isAhead ? allwidth / 2 : 0);
            return;
        }

        var mine = (float)scoreMe / (scoreMe + scoreOther) * allwidth;
        Lay(mine, allwidth - mine, mine - allwidth / 2);
        PulseName(scoreMe == scoreOther ? null : scoreMe > scoreOther ? Text_Me_Name : Text_Other_Name);
    }

    private void Lay(float mine, float others, float light)
    {
        Progress_Me.SizeDelta = Progress_Me.SizeDelta with { X = mine };
        Progress_Other.SizeDelta = Progress_Other.SizeDelta with { X = others };
        Progress_Light.AnchoredPosition = new(light, 0);
    }

    /// <summary>The name of whoever leads cannot keep still.</summary>
    private void PulseName(Label? leader)
    {
        if (leader == tName)
            return;
        seqName?.Kill();
        if (tName is not null)
        {
            tName.Transform.LocalScale = Vector3.One;
            tName.Transform.LocalEulerAngles = default;
        }
        tName = leader;
        if (leader is null)
            return;
        seqName = Tweens.New().RealTime().Change(PulseTime, part =>
        {
            leader.Transform.LocalScale = new(float.Lerp(Leads, Pulse, part));
            leader.Transform.LocalEulerAngles = new(0, 0, MathF.Sin(part * MathF.Tau) * Shake * (1 - part));
        }).Loop(back: true);
    }
}
