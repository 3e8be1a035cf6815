using Game.Services;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>The bar over the box, which shows the time that is left.</summary>
public interface IHellBoxBar
{
    void Init(HellBox box);

    void SetProgress(float secondsLeft, float progress, int percentLeft, bool isRunning);

    void OpenBox();
}

/// <summary>
/// The box of shadows in the room. When the hero touches it, a window asks whether he dares the fight. After a won fight, a touch
/// gives him the reward.
/// </summary>
public sealed class HellBox : Component, IContacts
{
    private const string ProgressBarPath = "Game/UI/HellBoxProgressBar";
    private const int FailEffect = 10009077;
    private const int OpenEffect = 10009076;
    private const float VanishSeconds = 1;
    private const float OpenSeconds = 0.5f;

    private readonly SequencePool sequences = new();
    private readonly OwnEffect openEffect = new();
    private SphereCollider? sphere;
    private SceneObject? bar;
    private EntityHero? hero;
    private bool isHeroInside;

    public SceneObject? boxClose { get; set; }

    public SceneObject? boxOpen { get; set; }

    private static HellBoxData? Data => GameLogic.Release.MapCreatorCtrl.HellBox;

    private IHellBoxBar? ProgressBar => bar.Exists() ? bar.GetComponent<IHellBoxBar>() : null;

    public void CreateProgressBar()
    {
        if (!bar.Exists())
            GameLogic.EffectGet(ProgressBarPath, newBar =>
            {
                bar = newBar;
                GameTools.SetParentNormal(newBar, GameNode.m_HP);
            });
        bar!.SetActive(true);
        bar.Transform.SetAsFirstSibling(); // so that it does not cover the health bar of a hero beside the box
        InitProgressBar();
    }

    public void InitProgressBar() => ProgressBar?.Init(this);

    public void SetHellBoxProgress(float secondsLeft, float progress, int percentLeft)
    {
        if (progress < 0)
            return;
        if (progress == 0)
            BoxFail();
        ProgressBar?.SetProgress(secondsLeft, progress, percentLeft, isRunning: true);
    }

    /// <summary>Closes the box for good, because the fight is lost or refused.</summary>
    public void BoxFail()
    {
        if (!SceneObject.ActiveSelf)
            return;
        sphere?.Enabled = false;
        PlayFx(FailEffect, Transform, () =>
        {
            SceneObject.Find("child")?.SetActive(false);
            HideBar();
            sequences.After(VanishSeconds, DestroySelf);
        });
    }

    /// <summary>Opens the box after a won fight. A hero who already stands beside it gets the reward at once.</summary>
    public void OpenBox()
    {
        SetOpen(true);
        ProgressBar?.OpenBox();
        PlayFx(OpenEffect, Transform, onShown: null);
        sequences.After(OpenSeconds, () =>
        {
            if (isHeroInside && Data is { CanGetReward: true } data)
                data.GetReward();
        });
    }

    /// <summary>Ends the last effect, and shows a new one where the parent is.</summary>
    public void PlayFx([IdOf("Fx_fx")] int fxID, Transform parent, Action? onShown)
    {
        DestroyFx();
        openEffect.Shown = GameLogic.PlayEffect(fxID, parent.Position);
        onShown?.Invoke();
    }

    public void DestroyFx() => openEffect.End();

    public void DestroySelf()
    {
        if (this.Exists() && SceneObject.ActiveSelf)
            GameLogic.Release.MapCreatorCtrl.TryOtherEvents(SceneObject);
    }

    /// <summary>Called when something touches the box.</summary>
    public void Enter(SceneObject other)
    {
        if (!GameLogic.Release.Entity.IsSelfObject(other))
            return;
        isHeroInside = true;
        OnEnter();
    }

    /// <summary>Dares the hero, or gives him the reward when he has won.</summary>
    public void OnEnter()
    {
        if (Data is not { IsHellBoxFighting: false } data)
            return;
        if (data.CanGetReward)
        {
            data.GetReward();
            return;
        }

        if (data.HellBoxType == HellBoxData.None)
            return; // a game master has dropped it where there is nothing to dare
        WindowUI.ShowWindow(WindowID.WindowID_HellBox);
        SoundManager.Instance?.PlayUI(Sounds.Offering);
    }

    protected override void OnEnable()
    {
        sphere = SceneObject.GetComponent<SphereCollider>();
        sphere?.Enabled = true;
        isHeroInside = false;
        SceneObject.Find("child")?.SetActive(true);
        SetOpen(false);
        // The bar over the box replaces the usual bubble.
        SceneObject.GetComponentInChildren<GoodsEventEmojiCtrl>(alsoInactive: true)?.SceneObject.SetActive(false);
        if (Data is not { } data)
            return;
        data.HellBoxItem = this;
        CreateProgressBar();
        hero = GameLogic.Self;
        hero?.OnHitted += OnHitted;
    }

    protected override void OnDisable()
    {
        sequences.Clear();
        hero?.OnHitted -= OnHitted;
        hero = null;
        HideBar();
    }

    void IContacts.OnContactEnter(Collider ownBody, Collider other) => Enter(other.SceneObject);

    void IContacts.OnContactExit(Collider ownBody, Collider other)
    {
        if (GameLogic.Release.Entity.IsSelfObject(other.SceneObject))
            isHeroInside = false;
    }

    private static void OnHitted(EntityBase? from, long hp, HitStruct data)
    {
        if (data.real_hit < 0)
            Data?.OnHurt();
    }

    private void SetOpen(bool isOpen)
    {
        boxClose?.SetActive(!isOpen);
        boxOpen?.SetActive(isOpen);
    }

    private void HideBar()
    {
        GameLogic.EffectCache(bar);
        bar = null;
    }
}
