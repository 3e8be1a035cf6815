using System.Numerics;
using Engine.Models;
using Game.App;
using Game.Battle;
using Game.Core;
using Qel.Util;

namespace Screens.Battle;

public sealed partial class BattleExpCtrl
{
    private const float DelaySeconds = 0.5f, Shake = 2;

    private readonly SequencePool mSequencePool = new();
    private ActionUpdateCtrl? mActionUpdateCtrl;
    private bool bDropExp = true;

    /// <summary>The bar grows out of nothing when the battle has begun.</summary>
    public void Init()
    {
        foreach (var bar in (RectTransform[])[Exp_FG, Exp_BG, Exp_Add, Exp_Add1])
            SetWidth(bar, 0);
        Exp_FG.LocalScale = Vector3.Zero;
        Text_Level.Text = "";
        mSequencePool.Get().Wait(DelaySeconds).Call(() =>
        {
            SetWidth(Exp_BG, expBGWidth);
            SetWidth(Exp_Add, expWidth);
            SetWidth(Exp_Add1, expWidth);
            if (GameLogic.Self?.m_EntityData is { } hero)
                SetLevel(hero.GetLevel());
            Ani_Exp.SceneObject.GetComponent<ClipPlayer>()?.Play("HeroExpShow");
            Exp_FG.LocalScale = Vector3.One;
        });
        mActionUpdateCtrl = new();
        mActionUpdateCtrl.Init(ignoreTimeScale: false);
    }

    public void DeInit()
    {
        mActionUpdateCtrl?.DeInit();
        mSequencePool.Clear();
    }

    /// <summary>Makes room for a camera that reaches into the screen.</summary>
    public void SetFringe() => Ani_Exp.AnchoredPosition += new Vector2(0, PlatformHelper.GetFringeHeight());

    public void ExpUP(ProgressAniManager vo) => vo.SetUpdate(UpdateUi);

    public void SetDropExp(bool drop) => bDropExp = drop;

    /// <summary>Where nothing gives experience, the bar stays hidden.</summary>
    public void Show(bool show) => Ani_Exp.SceneObject.SetActive(show && bDropExp);

    /// <summary>The bar trembles while it fills.</summary>
    private void UpdateUi(ProgressAniManager.ProgressTransfer data)
    {
        SetLevel(data.currentlevel);
        progress = data.percent;
        ((RectTransform)Transform).AnchoredPosition = data.isend ? Vector2.Zero : new(RandomSide(), RandomSide());
        if (data.islevelup)
            Notice.Send(NotifyConst.BATTLE_LEVEL_UP);
    }

    private static float RandomSide() => GameRandom.Range(0, 2) == 0 ? -Shake : Shake;
}
