using Game.Battle;
using Mvc.Interfaces;

namespace Game.Ui;

/// <summary>
/// A window whose screen depends on the kind of battle. A screen that was loaded stays on the window for the next battle of its kind.
/// </summary>
public abstract class ModeMediator(string path) : WindowMediator(path)
{
    /// <summary>The screen of this battle; null while it is loading.</summary>
    protected MediatorCtrlBase? mCurrentModeCtrl { get; private set; }

    protected static BattleModuleData Run => GameLogic.Hold.BattleData;

    public override object? GetEvent(string eventName) => mCurrentModeCtrl?.OnGetEvent(eventName);

    /// <summary>The path of the view for a kind of battle; null when it has none.</summary>
    protected abstract string? ViewPathOf(GameMode mode);

    /// <summary>Called when the screen is shown.</summary>
    protected abstract void OnShown(MediatorCtrlBase screen);

    protected override void OnRegisterEvery()
    {
        var mode = Run.GetMode();
        if (ComponentView!.Find(mode.ToString()) is { } view)
            Show(view);
        else if (ViewPathOf(mode) is { } path)
            Singletons.Get<Templates>().TryLoad("UIPanel/" + path, screenObject => AddScreen(screenObject, mode, path));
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
        HolderOf(screen).SetActive(false);
    }

    protected override void OnHandleNotification(INotification notification) => mCurrentModeCtrl?.OnHandleNotification(notification);

    protected override void OnLanguageChange() => mCurrentModeCtrl?.OnLanguageChange();

    /// <summary>Opens a screen and sets its texts.</summary>
    protected static void Open(MediatorCtrlBase screen)
    {
        screen.Open();
        screen.OnFontChange();
        screen.OnLanguageChange();
    }

    private void AddScreen(SceneObject? screenObject, GameMode mode, string path)
    {
        if (screenObject?.GetComponentInChildren<MediatorCtrlBase>(alsoInactive: true) is not { } screen || !ComponentView.Exists())
        {
            Debug.LogError($"{Cache.name}: 'UIPanel/{path}' is no screen.");
            screenObject?.Destroy();
            return;
        }

        screenObject.Name = mode.ToString();
        GameTools.SetParentNormal(screenObject.Transform, ComponentView.Transform);
        screen.Init();
        if (IsRegistered)
            Show(screenObject);
        else
            screenObject.SetActive(false);
    }

    private void Show(SceneObject holder)
    {
        holder.SetActive(true);
        holder.Transform.SetAsLastSibling();
        mCurrentModeCtrl = holder.GetComponentInChildren<MediatorCtrlBase>(alsoInactive: true);
        OnShown(mCurrentModeCtrl!);
    }

    /// <summary>The object that holds a screen, right below the view of the window.</summary>
    private SceneObject HolderOf(MediatorCtrlBase screen)
    {
        var node = screen.Transform;
        while (node.Parent is { } above && above != ComponentView?.Transform)
            node = above;
        return node.SceneObject;
    }
}
