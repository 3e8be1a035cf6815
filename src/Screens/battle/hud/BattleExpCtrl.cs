using System.Numerics;
using Engine.Models;
using Game.App;
using Game.Battle;
using Game.Core;
using Qel.Util;

namespace Screens.Battle;

/// <summary>The hero's level in this battle, and how far the next one is. Whoever shows it hands it the hero's experience.</summary>
public sealed partial class BattleExpCtrl : Component
{
    private const float Delay = 0.5f, Shake = 2;

    [View] private Label Text_Level = null!;
    [View] private RectTransform Ani_Exp = null!, Exp_FG = null!, Exp_BG = null!, Exp_Add = null!, Exp_Add1 = null!;

    private readonly SequencePool mSequencePool = new();
    private ActionUpdateCtrl? mActionUpdateCtrl;
    private float ExpWidth, ExpBGWidth;
    private bool bDropExp = true;

    /// <summary>The part of the level that is done.</summary>
    public float progress
    {
        set => SetWidth(Exp_FG, ExpWidth * value);
    }

    /// <summary>The bar grows out of nothing when the battle has begun.</summary>
    public void Init()
    {
        foreach (var bar in (RectTransform[])[Exp_FG, Exp_BG, Exp_Add, Exp_Add1])
            SetWidth(bar, 0);
        Exp_FG.LocalScale = Vector3.Zero;
        Text_Level.Text = "";
        mSequencePool.Get().Wait(Delay).Call(() =>
        {
            SetWidth(Exp_BG, ExpBGWidth);
            SetWidth(Exp_Add, ExpWidth);
            SetWidth(Exp_Add1, ExpWidth);
            if (GameLogic.Self?.m_EntityData is { } hero)
                SetLevel(hero.GetLevel());
            Ani_Exp.SceneObject.GetComponent<ClipPlayer>()?.Play("HeroExpShow");
            Exp_FG.LocalScale = Vector3.One;
        });
        (mActionUpdateCtrl = new()).Init(false);
    }

    public void DeInit()
    {
        mActionUpdateCtrl?.DeInit();
        mSequencePool.Clear();
    }

    /// <summary>Makes room for a camera that reaches into the screen.</summary>
    public void SetFringe() => Ani_Exp.AnchoredPosition += new Vector2(0, PlatformHelper.GetFringeHeight());

    public void SetLevel(int level)
    {
        var (short_, word) = (Text("Lv."), Text("Level"));
        Text_Level.Text = GameLogic.Self?.m_EntityData?.MaxLevel == level ? short_ + Text("MAX")
            : short_ + "\n" + (word == "Lv." ? word + level : level + word);
    }

    public void ExpUP(ProgressAniManager vo) => vo.SetUpdate(update_ui);

    public void SetDropExp(bool drop) => bDropExp = drop;

    /// <summary>Where nothing gives experience, there is no bar.</summary>
    public void Show(bool show) => Ani_Exp.SceneObject.SetActive(show && bDropExp);

    protected override void Awake() => (ExpWidth, ExpBGWidth) = (Exp_FG.Size.X, Exp_BG.Size.X);

    /// <summary>The bar trembles while it fills.</summary>
    private void update_ui(ProgressAniManager.ProgressTransfer data)
    {
        SetLevel(data.currentlevel);
        progress = data.percent;
        ((RectTransform)Transform).AnchoredPosition = data.isend ? Vector2.Zero : new(Side(), Side());
        if (data.islevelup)
            Notice.Send(NotifyConst.BATTLE_LEVEL_UP);
    }

    private static float Side() => GameRandom.Range(0, 2) == 0 ? -Shake : Shake;

    private static void SetWidth(RectTransform bar, float width) => bar.Size = bar.Size with { X = width };
}
