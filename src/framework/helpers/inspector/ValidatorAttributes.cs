/*
 * Holds upper and lower limits for numbers, vectors and array sizes; the class says which limit it
 * is. A bound is a constant or a member's name, and both forms are stored side by side. MaxValue
 * and MinValue pick the form by constructor, the vector limits by the runtime type of each object
 * argument, through Number and Member.
 */
using static System.AttributeTargets;

namespace Orvane.Apex;

/// A limit on a field's value. Each bound is a number or the name of the member that holds it.
[AttributeUsage(Field)]
public abstract class ValidatorAttribute : ApexAttribute
{
    /// <summary>
    /// Static so that field initializers can call it. An int 3 becomes 3f, null becomes 0, and an
    /// argument that can't be converted, such as a Type, throws when the attribute is created.
    /// </summary>
    protected static float Number(object bound) => bound is string ? 0 : Convert.ToSingle(bound);
    protected static string Member(object bound) => bound as string ?? "";
}

public class MaxArraySizeAttribute(int size) : ValidatorAttribute
{
    public readonly int size = size;
}

public class MaxValueAttribute : ValidatorAttribute
{
    /// <summary>
    /// Stays 100 when the string constructor is used, so look at property first: the number counts
    /// if that is null.
    /// </summary>
    public readonly float value = 100;
    public readonly string? property;

    public MaxValueAttribute(float value) => this.value = value;
    public MaxValueAttribute(string property) => this.property = property;
}

public class MinValueAttribute : ValidatorAttribute
{
    public readonly float value;
    public readonly string? property;

    public MinValueAttribute(float value) => this.value = value;
    public MinValueAttribute(string property) => this.property = property;
}

public abstract class Vector2LimitAttribute(object x, object y) : ValidatorAttribute
{
    /// <summary>
    /// Each part chooses for itself: (10, "Limit") gives x = 10 and y = 0 with yProperty "Limit". A
    /// 0 therefore means a bound only when the matching name is empty.
    /// </summary>
    public readonly float x = Number(x), y = Number(y);
    public readonly string xProperty = Member(x), yProperty = Member(y);
}

/// <summary>
/// Hands x and y to the base and treats z in the same way.
/// </summary>
public abstract class Vector3LimitAttribute(object x, object y, object z) : Vector2LimitAttribute(x, y)
{
    public readonly float z = Number(z);
    public readonly string zProperty = Member(z);
}

public class MaxVector2Attribute(object x, object y) : Vector2LimitAttribute(x, y);
public class MinVector2Attribute(object x, object y) : Vector2LimitAttribute(x, y);
public class MaxVector3Attribute(object x, object y, object z) : Vector3LimitAttribute(x, y, z);
public class MinVector3Attribute(object x, object y, object z) : Vector3LimitAttribute(x, y, z);
