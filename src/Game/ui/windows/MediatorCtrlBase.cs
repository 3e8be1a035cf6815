using Engine.Ui;
using Mvc.Interfaces;
using Qel.Util;

namespace Game.Ui;

/// <summary>
/// The controller of a window, a component on its view. <see cref="OnInit"/> is called once, <see cref="OnOpen"/> and
/// <see cref="OnClose"/> each time when the window opens and closes. <see cref="OnLanguageChange"/> sets all texts.
/// </summary>
public abstract partial class MediatorCtrlBase : Component
{
    private bool hasButtonMotions;

    /// <summary>Whether the window is open.</summary>
    public bool bOpened { get; private set; }

    /// <summary>The number of the window. Only some windows set it.</summary>
    [ForScripts]
    public WindowID mWindowID { get; set; }

    /// <summary>Whether the view fills the screen. Otherwise it keeps its own size.</summary>
    protected bool bInitSize { get; set; } = true;

    /// <summary>
    /// Sequences that end when the window closes. A sequence of a single cell or bar should end with that part: see
    /// <see cref="Sequence.EndWith"/>.
    /// </summary>
    protected SequencePool mSequencePool { get; } = new();

    /// <summary>Closes the window. The back key calls it.</summary>
    protected Action? ClosePanelAction { get; set; }

    public void Init()
    {
        OnInitBefore();
        if (bInitSize)
            OnSetSizeDelta(Transform as RectTransform);
        OnInit();
    }

    public void Open()
    {
        bOpened = true;
        OnOpen();
        // OnOpen may have closed the window again.
        if (bOpened)
            AddEscapeAction(ClosePanelAction);
    }

    public void Close()
    {
        bOpened = false;
        RemoveEscapeAction(ClosePanelAction);
        OnClose();
        mSequencePool.Clear();
    }

    public void SetArgs(params object?[] args) => OnSetArgs(args);

    public virtual void OnHandleNotification(INotification notification)
    {
    }

    /// <summary>Sets all texts of the window.</summary>
    public abstract void OnLanguageChange();

    /// <summary>Only adds the motions of buttons: the engine finds the font for each letter by itself.</summary>
    public virtual void OnFontChange() => AddButtonAni();

    /// <summary>Answers a question of another screen; null when it has no answer.</summary>
    public virtual object? OnGetEvent(string eventName) => null;

    protected virtual void OnInitBefore()
    {
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnSetArgs(object?[] args)
    {
    }

    protected virtual void OnOpen()
    {
    }

    protected virtual void OnClose()
    {
    }

    /// <summary>Makes a node as large as the screen.</summary>
    protected static void OnSetSizeDelta(RectTransform? rect)
    {
        if (rect.Exists())
            rect.Size = Singletons.Get<UiScreen>().Size;
    }

    /// <summary>Adds motions to the plain buttons and tabs of the view, for when they are pressed.</summary>
    protected void AddButtonAni()
    {
        if (hasButtonMotions)
            return;
        hasButtonMotions = true;
        UIAni.AddTo(SceneObject);
    }
}
