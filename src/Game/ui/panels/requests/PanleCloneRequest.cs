using Common;

namespace Com.Core.UI;

/// <summary>Gets the copy that it asked for.</summary>
public interface IPanelCloneRequester
{
    void OnPanelCreated(SceneObject? go);
}

/// <summary>A copy that is made when its turn comes.</summary>
public sealed class PanleCloneRequest : IPoolObject
{
    private IPanelCloneRequester? requester;
    private ITemplate? go;
    private Transform? parent;

    public int ID { get; private set; }

    public bool IsWaiting { get; private set; } = true;

    public void SetID(int id) => ID = id;

    public void SetRequester(IPanelCloneRequester? requester) => this.requester = requester;

    public void SetParent(Transform? parent) => this.parent = parent;

    public void SetOrignGO(ITemplate? go) => this.go = go;

    public void CreatGO()
    {
        var requester = this.requester;
        var template = go;
        StopCreat();
        if (template is not null)
            requester?.OnPanelCreated(template.MakeBelow(parent));
    }

    public void StopCreat() => (requester, go, IsWaiting) = (null, null, false);

    public void Spwan() => IsWaiting = true;

    public void Recycle()
    {
        StopCreat();
        parent = null;
    }

    public void Release() => Recycle();

    public void SetActive(bool isactive)
    {
    }
}

internal static class TemplateCopies
{
    public static SceneObject MakeBelow(this ITemplate template, Transform? parent, string name = "")
    {
        var made = template.Make(name, active: true);
        if (parent.Exists())
            made.Transform.SetParent(parent, keepWorldPlace: false);
        return made;
    }
}
