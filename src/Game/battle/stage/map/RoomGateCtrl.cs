using Engine.Models;
using Game.Core;

namespace Game.Battle;

/// <summary>A door of a room. When it opens, it plays its clip and shows a light. Some styles of rooms have a light of their own.</summary>
public sealed class RoomGateCtrl : Component
{
    private const string OpenClip = "Open";
    private const string LightEffect = "Game/Map/DoorEffect/dooreffect";

    private SceneObject? light;
    private ClipPlayer? clips;
    private bool hasLight;
    private bool isOpen;

    /// <param name="opens">Whether the door opens.</param>
    public void OpenDoor(bool opens)
    {
        if (!hasLight)
        {
            hasLight = true;
            var templates = Singletons.Get<Templates>();
            light = templates.TryMake($"{LightEffect}{LocalModelManager.Instance.Stage_Level_stagechapter.GetStyleID():D2}", SceneObject)
                ?? templates.TryMake(LightEffect, SceneObject);
        }

        UpdateSprite(opens);
    }

    public void UpdateSprite(bool opens)
    {
        light.SetActiveSelf(opens);
        clips ??= SceneObject.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
        if (opens == isOpen || clips?.Has(OpenClip) != true)
            return;
        isOpen = opens;
        if (opens)
            clips.Play(OpenClip);
        else
            clips.Stop(rewind: true); // this is the door of another room now, which the hero has never seen open
    }
}
