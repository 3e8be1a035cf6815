using Game.Battle;
using Mvc.Interfaces;

namespace Game.Ui;

/// <summary>
/// A window whose screen depends on what is played. Each kind of battle has its own, which stays on the window for the next one.
/// </summary>
public abstract class ModeMediator(string path) : WindowMediator(path)
{
    /// <summary>The screen of this battle; null while it loads.</summary>
    protected MediatorCtrlBase? mCurrentModeCtrl { get; private set; }

    protected static BattleModuleData Run => GameLogic.Hold.BattleData;

    public override object? GetEvent(string eventName) => mCurrentModeCtrl?.OnGetEvent(eventName);

    /// <summary>The view for a kind of battle; null when it has none.</summary>
    protected abstract string? ViewOf(GameMode mode);

    /// <summary>The screen is there and can be seen.</summary>
    protected abstract void OnShown(MediatorCtrlBase screen);

    protected override void OnRegisterEvery()
    {
        var mode = Run.GetMode();
        if (ComponentView!.Find(mode.ToString()) is { } view)
            Show(view);
        else if (ViewOf(mode) is { } path)
            Singletons.Get<Templates>().TryLoad("UIPanel/" + path, made => Take(made, mode, path));
        else
            OnMissing($"In {Cache.name} the GameNode.{mode} is not achieve!");
    }

    /// <summary>Called when there is no screen for this kind of battle.</summary>
    protected virtual void OnMissing(string text) => Debug.LogError(text);

    protected override void OnRemoveAfter()
    {
        if (mCurrentModeCtrl is not { } screen || !screen.Exists())
            return;
        screen.Close();
        Holder(screen).SetActive(false);
    }

    protected override void OnHandleNotification(INotification notification) => mCurrentModeCtrl?.OnHandleNotification(notification);

    protected override void OnLanguageChange() => mCurrentModeCtrl?.OnLanguageChange();

    /// <summary>Opens the screen with all its texts.</summary>
    protected static void Open(MediatorCtrlBase screen)
    {
        screen.Open();
        screen.OnFontChange();
        screen.OnLanguageChange();
    }

    private void Take(SceneObject? made, GameMode mode, string path)
    {
        if (made?.GetComponentInChildren<MediatorCtrlBase>(alsoInactive: true) is not { } screen || !ComponentView.Exists())
        {
            Debug.LogError($"{Cache.name}: 'UIPanel/{path}' is no screen.");
            made?.Destroy();
            return;
        }

        made.Name = mode.ToString();
        GameTools.SetParentNormal(made.Transform, ComponentView.Transform);
        screen.Init();
        if (IsRegistered)
            Show(made);
        else
            made.SetActive(false);
    }

    private void Show(SceneObject holder)
    {
        holder.SetActive(true);
        holder.Transform.SetAsLastSibling();
        mCurrentModeCtrl = holder.GetComponentInChildren<MediatorCtrlBase>(alsoInactive: true);
        OnShown(mCurrentModeCtrl!);
    }

    /// <summary>The object right below the window's view that holds a screen.</summary>
    private SceneObject Holder(MediatorCtrlBase screen)
    {
        var node = screen.Transform;
        while (node.Parent is { } above && above != ComponentView?.Transform)
            node = above;
        return node.SceneObject;
    }
}
