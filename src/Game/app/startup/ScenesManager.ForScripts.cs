using System.Collections;
using Com.Define;
using Com.Res;

namespace Com.Manager;

public sealed partial class ScenesManager
{
    private readonly Dictionary<string, SceneObject> mapGoList = [];
    private string? currentName;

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
        if (IsLoading || mapID == currentName)
        {
            Debug.Log("IsLoading: " + mapID);
            return;
        }

        Debug.Log("LoadScene: " + mapID);
        currentName = mapID;
        IsLoading = true;
        foreach (var placed in mapGoList.Values)
            placed.Destroy();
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
            var isLoaded = false;
            facade.ResMgr!.StartLoad(mapID, (_, _) => isLoaded = true);
            while (!isLoaded)
                yield return null;
        }

        IsLoading = false;
        facade.PanelMgr?.CloseLoading();
        facade.UIEventMgr?.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER);
    }
}
