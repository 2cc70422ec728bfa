namespace Moonforge.Workers;

public enum WorkerGender
{
    None,
    Female,
    Male,
}
