using Common;

namespace Com.Core.UI;

/// <summary>Receives the copy that it has asked for.</summary>
public interface IPanelCloneRequester
{
    void OnPanelCreated(SceneObject? sceneObject);
}

/// <summary>A request for a copy of a template. The copy is created when its turn comes.</summary>
public sealed class PanleCloneRequest : IPoolObject
{
    private IPanelCloneRequester? requester;
    private ITemplate? template;
    private Transform? parent;

    public int ID { get; private set; }

    public bool IsWaiting { get; private set; } = true;

    public void SetID(int id) => ID = id;

    public void SetRequester(IPanelCloneRequester? requester) => this.requester = requester;

    public void SetParent(Transform? parent) => this.parent = parent;

    public void SetOrignGO(ITemplate? sceneObject) => template = sceneObject;

    public void CreatGO()
    {
        var waiting = requester;
        var original = template;
        StopCreat();
        if (waiting is not null && original is not null)
            waiting.OnPanelCreated(original.MakeBelow(parent));
    }

    public void StopCreat()
    {
        requester = null;
        template = null;
        IsWaiting = false;
    }

    public void Spwan() => IsWaiting = true;

    public void Recycle()
    {
        StopCreat();
        parent = null;
    }

    public void Release() => Recycle();

    public void SetActive(bool isActive)
    {
    }
}

/// <summary>Makes copies of templates where they belong.</summary>
internal static class TemplateCopies
{
    public static SceneObject MakeBelow(this ITemplate template, Transform? parent, string name = "")
    {
        var copy = template.Make(name, active: true);
        if (parent.Exists())
            copy.Transform.SetParent(parent, keepWorldPlace: false);
        return copy;
    }
}
