/*
 * Puts a member into a named container; each kind hands its name to ContainerAttribute and
 * inherits its targets, so a reader can compare Name without knowing the kind.
 */
using static System.AttributeTargets;

namespace Orvane.Apex;

/// Members with the same name stand together.
[AttributeUsage(Field | Property | Method)]
public abstract class ContainerAttribute(string name) : ApexAttribute
{
    public readonly string Name = name;
}

public class GroupAttribute(string name) : ContainerAttribute(name);
public class HorizontalGroupAttribute(string name) : ContainerAttribute(name);
public class FoldoutAttribute(string name) : ContainerAttribute(name) { public string Style { get; set; } = ""; }
/// <summary>
/// [TabGroup("Stats", "Combat")] gives Name "Stats" and Key "Combat"; members share a tab when both
/// agree.
/// </summary>
public class TabGroupAttribute(string name, string Id) : ContainerAttribute(name) { public readonly string Key = Id; }
