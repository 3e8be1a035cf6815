using System.Collections;
using Com.Define;
using Com.Res;

namespace Com.Manager;

public sealed partial class ScenesManager
{
    private readonly Dictionary<string, SceneObject> mapGoList = [];
    private string? m_CurrentName;

    public bool IsLoading { get; set; }

    /// <summary>Shows the first map.</summary>
    public void InitStart() => LoadScene("10000");

    /// <summary>The object that holds what is placed on a map.</summary>
    public SceneObject mapObj => Singletons.Get<Scene>().Find(MAP_OBJ_NAME) ?? new(MAP_OBJ_NAME);

    /// <summary>Keeps an object for as long as the map lasts; the first one under an id stays.</summary>
    public void AddMapGo(string id, SceneObject go) => mapGoList.TryAdd(id, go);

    /// <summary>Goes to a map, unless it is there already or on the way to one.</summary>
    public void LoadScene(string mapID)
    {
        if (IsLoading || mapID == m_CurrentName)
        {
            Debug.Log("IsLoading: " + mapID);
            return;
        }

        Debug.Log("LoadScene: " + mapID);
        m_CurrentName = mapID;
        IsLoading = true;
        foreach (var thing in mapGoList.Values)
            thing.Destroy();
        mapGoList.Clear();
        var leaving = new ArgsSceneLoad();
        leaving.SetData(SCENE_LOAD_STATE.EXIT);
        facade.PanelMgr?.OnMessageSceneLoad(this, leaving);
        Routines.Run(Finish(mapID), this);
    }

    private IEnumerator Finish(string mapID)
    {
        // The old objects are gone in the next frame.
        yield return null;
        if (AssetsConfig.Instance.GetPathById(mapID) is not null)
        {
            var isThere = false;
            facade.ResMgr!.StartLoad(mapID, (_, _) => isThere = true);
            while (!isThere)
                yield return null;
        }

        IsLoading = false;
        facade.PanelMgr?.CloseLoading();
        facade.UIEventMgr?.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER);
    }
}
