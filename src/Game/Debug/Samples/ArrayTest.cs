using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Groups neighbours that belong together.</summary>
public sealed class ArrayTest : ExtendedBehaviour<SceneBaseManager>
{
    private static readonly NimbrelSchool[] School =
    [
        new("地獄組", "おおそとA", 11), new("地獄組", "おおそとB", 12), new("地獄組", "おおそとC", 13), new("地獄組", "おおそとD", 14),
        new("サル組", "さるA", 50), new("サル組", "さるB", 50), new("サル組", "さるC", 50),
        new("バット組", "ねこA", 210), new("バット組", "ねこB", 220), new("バット組", "ねこC", 230),
        new("天使組", "ルリ", 10000),
    ];

    public List<List<NimbrelSchool>> ListData_Group { get; private set; } = [];

    [FromContent]
    public void Btn_ShowSchoolGroup_Click()
    {
        ListData_Group = ArraySchoolGroup(School);
        ShowSchoolGroup();
    }

    [FromContent]
    public void Btn_DeleteSchoolGroup_Click()
    {
        ListData_Group.RemoveAll(group => group[0].Group == "サル組");
        ShowSchoolGroup();
    }

    /// <summary>Starts a new list whenever an entry belongs to another group than the one before it.</summary>
    public static List<List<NimbrelSchool>> ArraySchoolGroup(IEnumerable<NimbrelSchool> school)
    {
        List<List<NimbrelSchool>> groups = [];
        foreach (NimbrelSchool pupil in school)
        {
            if (groups is not [.., [{ Group: var last }, ..]] || last != pupil.Group)
                groups.Add([]);
            groups[^1].Add(pupil);
        }
        return groups;
    }

    private void ShowSchoolGroup()
    {
        foreach ((int number, List<NimbrelSchool> group) in ListData_Group.Index())
        {
            foreach ((int index, NimbrelSchool pupil) in group.Index())
                DebugEx.Log($"ListData_Group[{number}][{index}] 所属:{pupil.Group} 名前:{pupil.Name} SAN値:{pupil.Sanity}");
        }
    }

    public sealed record NimbrelSchool(string Group, string Name, int Sanity);
}
