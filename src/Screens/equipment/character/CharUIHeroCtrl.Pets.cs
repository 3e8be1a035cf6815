using System.Collections;
using System.Numerics;
using Game.Battle;

namespace Screens.Equipment;

/// <summary>The pets beside the hero.</summary>
public sealed partial class CharUIHeroCtrl
{
    private const float PetDelaySeconds = 0.9f;

    /// <summary>Shows a pet beside the hero.</summary>
    /// <param name="index">The place of the pet: 0 or 1.</param>
    /// <param name="petID">The skill that calls the pet; -1 for none.</param>
    [ForScripts]
    public void InitPet(int index, int petID)
    {
        if (index is not (0 or 1))
        {
            SdkManager.CrashReport(nameof(CharUIHeroCtrl), $"InitPet index:{index} petid:{petID} is out of range.");
            return;
        }

        if (petID == petSkills[index])
            return;
        petSkills[index] = petID;
        Destroy(ref pets[index]);
        if (SceneObject.ActiveInHierarchy)
            Routines.Run(InitPet(index), this);
    }

    private IEnumerator InitPet(int index)
    {
        for (var secondsLeft = PetDelaySeconds; secondsLeft > 0; secondsLeft -= GameTime.Delta)
            yield return null;
        if (Tables.Skill_skill.GetBeanById(petSkills[index])?.Args?.FirstOrDefault() is not { } argument)
            yield break;
        if (!int.TryParse(argument, out var pet) || Tables.Character_Char.GetBeanById(pet) is not { } row)
            yield break;
        if (petsparent.ElementAtOrDefault(index) is not { } parent)
            yield break;
        Debug.Log($"chardata pet {row.CharID}");
        Singletons.Get<Templates>().TryLoad(GetBodyString(row.ModelID ?? ""), petModel =>
        {
            if (petModel is null)
                return;
            Destroy(ref pets[index]);
            GameTools.SetParentNormal(petModel, parent);
            petModel.SetActive(true);
            petModel.Transform.LocalScale = new Vector3(row.BodyScale);
            petModel.GetComponent<BodyMask>()?.SetTextureWithoutInit(row.TextureID ?? "");
            pets[index] = petModel;
        });
    }
}
