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
    private IPanelCloneRequester? m_Requester;
    private ITemplate? m_GO;
    private Transform? m_Parent;

    public int ID { get; private set; }

    public bool IsWaiting { get; private set; } = true;

    public void SetID(int id) => ID = id;

    public void SetRequester(IPanelCloneRequester? requester) => m_Requester = requester;

    public void SetParent(Transform? parent) => m_Parent = parent;

    public void SetOrignGO(ITemplate? go) => m_GO = go;

    public void CreatGO()
    {
        var (requester, template) = (m_Requester, m_GO);
        StopCreat();
        if (template is not null)
            requester?.OnPanelCreated(template.MakeBelow(m_Parent));
    }

    public void StopCreat() => (m_Requester, m_GO, IsWaiting) = (null, null, false);

    public void Spwan() => IsWaiting = true;

    public void Recycle()
    {
        StopCreat();
        m_Parent = null;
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
